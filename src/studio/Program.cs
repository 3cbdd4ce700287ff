using VortaRun.Desktop;
using VortaRun.Studio;

string command = args.FirstOrDefault() ?? "";
try
{
    switch (command)
    {
        case "gallery":
            Gallery.Run(new GalleryOptions(args.AsSpan(1)));
            return 0;
        default:
            Console.WriteLine("""
                The developer's studio of Vorta Run.
                  gallery [folder] [--only name] [--size 1280x720]   draws every registered screen into PNG files
                """);
            return command == "" ? 0 : 2;
    }
}
catch (NoDisplayException exception)
{
    Console.Error.WriteLine(exception.Message);
    return 1;
}
