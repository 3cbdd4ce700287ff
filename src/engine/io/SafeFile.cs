using System.Security.Cryptography;
using System.Text;

namespace VortaRun.Engine;

/// <summary>What reading a <see cref="SafeFile"/> came to.</summary>
public enum FileRecovery
{
    /// <summary>The file was read, or there has never been one.</summary>
    None,

    /// <summary>The file could not be read; its last good copy was.</summary>
    BackupLoaded,

    /// <summary>Neither the file nor its last good copy could be read.</summary>
    NothingReadable,
}

/// <summary>
/// A small file that survives a crash at any moment: replaced whole, with its last good copy kept beside it. Its last line
/// is a checksum, so that a single wrong bit is noticed; files from before there was one are taken as they are.
/// </summary>
public sealed class SafeFile(string path)
{
    private const string ChecksumMark = "\n//";
    private static readonly int ChecksumLength = ChecksumMark.Length + (2 * SHA256.HashSizeInBytes);

    private static readonly PerRun<bool> Beside = new(() => false);

    /// <summary>The latest write of any file: each waits for the one before, so that no kill leaves a later change without an earlier one.</summary>
    private static Task latest = Task.CompletedTask;

    private readonly string backup = path + ".backup";

    /// <summary>Called before each step that changes the disk, and after the last one: a stress test lets the disk fail there.</summary>
    public static Action? Stepping { get; set; }

    /// <summary>While set, the game goes on without waiting for the disk; otherwise it stands still until all is written.</summary>
    public static bool IsWrittenBeside
    {
        get => Beside.Value;
        set => Beside.Value = value;
    }

    /// <summary>Waits until the disk has seen everything that is written beside the game.</summary>
    public static void FinishWrites() => Task.WaitAny(latest);

    /// <summary>Replaces the content; the old content becomes the backup.</summary>
    public void Write(ReadOnlySpan<byte> content)
    {
        FinishWrites();
        Replace(content);
    }

    /// <summary>Does the same in its turn; gives whether the disk has taken it.</summary>
    public Task<bool> TryWrite(byte[] content) => InTurn(() => TryReplace(content));

    /// <summary>Writes after all that came before, beside the game if that can't wait.</summary>
    public static Task<bool> InTurn(Func<bool> write)
    {
        if (!IsWrittenBeside)
        {
            FinishWrites();
            return Task.FromResult(write());
        }
        var turn = latest.ContinueWith(_ => write(), TaskScheduler.Default);
        latest = turn;
        return turn;
    }

    /// <summary>
    /// Gives the content as <paramref name="parse"/> understands it, or none. What <paramref name="parse"/> throws at
    /// counts as unreadable and is set aside under a name of its own, never overwritten.
    /// </summary>
    public T? Read<T>(Func<byte[], T> parse, out FileRecovery recovery) where T : class
    {
        FinishWrites();
        recovery = FileRecovery.None;
        if (TryRead(path, parse) is { } current)
        {
            return current;
        }
        var nothingStored = !File.Exists(path) && !File.Exists(backup);
        SetAside(path);
        if (TryRead(backup, parse) is { } previous)
        {
            Try(() => File.Copy(backup, path));
            recovery = FileRecovery.BackupLoaded;
            return previous;
        }
        SetAside(backup);
        recovery = nothingStored ? FileRecovery.None : FileRecovery.NothingReadable;
        return null;
    }

    private bool TryReplace(byte[] content)
    {
        try
        {
            Replace(content);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Exception(error, $"saving {Path.GetFileName(path)}");
            return false;
        }
    }

    private void Replace(ReadOnlySpan<byte> content)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var fresh = path + ".new";
        Stepping?.Invoke();
        using (var stream = new FileStream(fresh, FileMode.Create, FileAccess.Write, FileShare.None))
        {
            stream.Write(content);
            stream.Write(ChecksumOf(content));
            stream.Flush(flushToDisk: true);
        }
        Stepping?.Invoke();
        if (File.Exists(path))
        {
            File.Replace(fresh, path, backup);
        }
        else
        {
            File.Move(fresh, path);
        }
        Stepping?.Invoke();
    }

    private static T? TryRead<T>(string file, Func<byte[], T> parse) where T : class
    {
        if (!File.Exists(file))
        {
            return null;
        }
        try
        {
            return parse(WithoutChecksum(File.ReadAllBytes(file)));
        }
        catch (Exception)
        {
            return null;
        }
    }

    private static byte[] ChecksumOf(ReadOnlySpan<byte> content) =>
        Encoding.ASCII.GetBytes(ChecksumMark + Convert.ToHexStringLower(SHA256.HashData(content)));

    private static byte[] WithoutChecksum(byte[] file)
    {
        var length = Math.Max(file.Length - ChecksumLength, 0);
        if (!file.AsSpan(length).StartsWith(Encoding.ASCII.GetBytes(ChecksumMark)))
        {
            return file;
        }
        var content = file[..length];
        return file.AsSpan(length).SequenceEqual(ChecksumOf(content)) ? content : throw new InvalidDataException("The checksum is wrong.");
    }

    private static void SetAside(string file)
    {
        if (!File.Exists(file))
        {
            return;
        }
        var number = 1;
        while (File.Exists($"{file}.unreadable-{number}"))
        {
            number++;
        }
        Try(() => File.Move(file, $"{file}.unreadable-{number}"));
    }

    /// <summary>On a disk that takes nothing the content read is still worth having.</summary>
    private static void Try(Action change)
    {
        try
        {
            change();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Exception(error, "putting a damaged file aside");
        }
    }
}
