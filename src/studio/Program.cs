/*
 * Takes the first argument as a command and passes the rest on by position, with defaults for most
 * that are missing. The value returned is the exit code: 0 or the command's own result, 1 when a
 * NoDisplayException reaches the end, and 2 for an unknown command. The commands named by
 * constants of StartBench and StressPlayer are not in the help text.
 */
using System.Globalization;
using VortaRun.Desktop;
using VortaRun.Studio;

// No argument becomes an empty command, which lands in the default branch: it prints the help and
// returns 0, where a misspelt one returns 2.
var command = args.FirstOrDefault() ?? "";
try
{
    switch (command)
    {
        case "gallery":
            Gallery.Run(new GalleryOptions(args.AsSpan(1)));
            return 0;
        case "play":
            return PlayCommand.Run(args.ElementAtOrDefault(1) ?? "", args.ElementAtOrDefault(2) ?? "artifacts/play");
        case "bench":
            // Without further arguments, the empty name matches no single part, so BenchCommand
            // measures them all, with ten races for the evening.
            BenchCommand.Run(args.ElementAtOrDefault(1) ?? "", int.Parse(args.ElementAtOrDefault(2) ?? "10", CultureInfo.InvariantCulture));
            return 0;
        case StartBench.EmptyWindowCommand:
            StartBench.ShowEmptyWindow();
            return 0;
        case StartBench.FirstPictureCommand:
            StartBench.ShowFirstPicture();
            return 0;
        case "stress":
            // Defaults to one minute and half the logical processors, but at least one player: 8
            // processors give 4, and 1 gives 0, which Math.Max raises to 1.
            return StressCommand.Run(
                double.Parse(args.ElementAtOrDefault(1) ?? "1", CultureInfo.InvariantCulture),
                int.Parse(args.ElementAtOrDefault(2) ?? $"{Math.Max(Environment.ProcessorCount / 2, 1)}", CultureInfo.InvariantCulture));
        case StressPlayer.Command:
            // Indexes the arguments directly, so all three must be present, and the round must
            // match a StressRound name including its case.
            return StressPlayer.Run(args[1], int.Parse(args[2], CultureInfo.InvariantCulture), Enum.Parse<StressRound>(args[3]));
        case "sounds":
            return SoundsCommand.Run(args.ElementAtOrDefault(1) ?? "artifacts/sounds", args.ElementAtOrDefault(2) ?? "");
        case "icon":
            return IconCommand.Run(args.ElementAtOrDefault(1) ?? "src/app/publish");
        default:
            Console.WriteLine("""
                The developer's studio of Vorta Run.
                  gallery [folder] [--only name] [--size 1280x720] [--language ja] [--quality low]   draws every registered screen into PNG files
                  play scenario [folder]                                                             plays a scenario in a window and takes pictures on the way
                  bench [race|start|menu|evening] [races]                                            measures speed, start and memory; an evening has ten races
                  stress [minutes] [players]                                                         lets everything happen to the game that can, to several players at once, and counts what was lost
                  sounds [folder] [name]                                                             writes the sounds, three minutes of each music and two whole races as WAV files, and how loud each second of the races is
                  icon [folder]                                                                      draws the program's icon into files for Windows and macOS
                """);
            return command == "" ? 0 : 2;
    }
}
catch (NoDisplayException exception)
{
    Console.Error.WriteLine(exception.Message);
    return 1;
}
