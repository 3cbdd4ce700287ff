using VortaRun.Engine;

namespace VortaRun.Studio;

/// <summary>Damages files as failing disks, broken downloads and careless hands do.</summary>
internal sealed class Damage(Random chance)
{
    /// <summary>Damages the saved file, now and then with its backup, and tells what the game can make of that.</summary>
    public FileRecovery DamageProfile(string folder)
    {
        var saved = Path.Combine(DataFolders.Under(folder).Data, "preferences.json");
        if (!File.Exists(saved))
        {
            return FileRecovery.None;
        }
        DamageFile(saved);
        var backup = saved + ".backup";
        if (File.Exists(backup) && chance.Next(4) > 0)
        {
            return FileRecovery.BackupLoaded;
        }
        DamageFile(backup);
        return FileRecovery.NothingReadable;
    }

    /// <summary>Makes a copy of the published files in which some are damaged.</summary>
    public void DamagePublished(string copy)
    {
        Folders.Copy(WindowlessGame.PublishedFolder, copy);
        var files = Directory.GetFiles(copy, "*", SearchOption.AllDirectories);
        for (var count = chance.Next(1, 4); count > 0; count--)
        {
            var file = files[chance.Next(files.Length)];
            switch (chance.Next(4))
            {
                case 0:
                    File.WriteAllText(file, "");
                    break;
                case 1:
                    File.WriteAllText(file, """{"half": "\ud800"}""");
                    break;
                default:
                    DamageFile(file);
                    break;
            }
        }
    }

    /// <summary>Turns one bit round, or leaves half of the file.</summary>
    private void DamageFile(string file)
    {
        var content = File.Exists(file) ? File.ReadAllBytes(file) : [];
        if (content.Length > 0 && chance.Next(2) == 0)
        {
            content[chance.Next(content.Length)] ^= (byte)(1 << chance.Next(8));
        }
        else
        {
            content = content[..(content.Length / 2)];
        }
        File.WriteAllBytes(file, content);
    }
}
