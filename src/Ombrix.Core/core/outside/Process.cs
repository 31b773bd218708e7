using System.Diagnostics;
using System.Text;
using System.Threading;

namespace Ombrix.Core;

/// <summary>One run of a command-line program: configure it, run it, then read what came of it.</summary>
public sealed class Process
{
    private const int Bufsize = 4096;

    private string _ExecFile = "";
    private string _ExecDir = ".";
    private string[] _ExecParams = [];
    private Delegates.Callback<string>? _OnDataOutput;
    private bool _ExecStarted;

    private int _ResultCode = -1;
    private string _ResultOutput = "";
    private string _ResultError = "";

    /// <summary>In seconds. A program that takes longer is stopped.</summary>
    internal double ExecTimeout { get; init; } = 120;

    public void SetExecFile(string value)
    {
        RefuseOnceStarted();
        _ExecFile = value;
    }

    /// <summary>The folder in which the program runs.</summary>
    public void SetExecDir(string value)
    {
        RefuseOnceStarted();
        _ExecDir = value;
    }

    /// <summary>The arguments, each by itself. They reach the program as they are, without quotes around blanks: no shell reads them.</summary>
    public void SetExecParams(params string[] values)
    {
        RefuseOnceStarted();
        _ExecParams = values;
    }

    /// <summary>Has each line of the program's output as it comes, on the thread that called <see cref="ExecSync"/>.</summary>
    public void OnDataOutput(Delegates.Callback<string> callback)
    {
        RefuseOnceStarted();
        _OnDataOutput = callback;
    }

    public bool GetResultSuccess() => _ResultCode == 0;

    /// <summary>The program's exit code, or -1 when it couldn't run to its end.</summary>
    public int GetResultCode() => _ResultCode;

    public string GetResultDataOutput() => _ResultOutput;

    /// <summary>What the program wrote to its error stream, or why it couldn't run to its end.</summary>
    public string GetResultDataError() => _ResultError;

    /// <summary>Runs the program and returns when it has ended. What goes wrong is told by the results, never thrown.</summary>
    public void ExecSync()
    {
        RefuseOnceStarted();
        _ExecStarted = true;

        using var program = new System.Diagnostics.Process
        {
            StartInfo = new ProcessStartInfo(_ExecFile, _ExecParams)
            {
                WorkingDirectory = _ExecDir,
                RedirectStandardOutput = true,
                RedirectStandardError = true,
                StandardOutputEncoding = Encoding.UTF8,
                StandardErrorEncoding = Encoding.UTF8,
                CreateNoWindow = true,
            },
        };
        try
        {
            program.Start();
        }
        catch (Exception error)
        {
            _ResultError = $"Couldn't start process {_ExecFile} {string.Join(' ', _ExecParams)}: {error.Message}";
            return;
        }
        Follow(program);
    }

    private void Follow(System.Diagnostics.Process program)
    {
        using var limit = new CancellationTokenSource(TimeSpan.FromSeconds(ExecTimeout));
        try
        {
            // Both at once: a program waits when one of its pipes is full.
            var errors = program.StandardError.ReadToEndAsync(limit.Token);
            ReadOutput(program.StandardOutput, limit.Token);
            _ResultError = errors.GetAwaiter().GetResult();
            program.WaitForExitAsync(limit.Token).GetAwaiter().GetResult();
            _ResultCode = program.ExitCode;
        }
        catch (OperationCanceledException)
        {
            _ResultError = $"{_ExecFile} was stopped after {ExecTimeout} seconds.";
        }
        catch (Exception error)
        {
            _ResultError = error.ToString();
        }
        finally
        {
            Close(program);
        }
    }

    private static void Close(System.Diagnostics.Process program)
    {
        try
        {
            if (!program.HasExited) program.Kill(entireProcessTree: true);
        }
        catch (Exception error)
        {
            Logs.error("Failed to close", error);
        }
    }

    private void ReadOutput(IO.StreamReader output, CancellationToken limit)
    {
        var all = new StringBuilder();
        var line = new StringBuilder();
        char[] buffer = new char[Bufsize];
        char last = '\0';
        try
        {
            while (output.ReadAsync(buffer, limit).AsTask().GetAwaiter().GetResult() is > 0 and int count)
            {
                all.Append(buffer, 0, count);
                foreach (char c in buffer.AsSpan(0, count))
                {
                    // A line is told at its CR already, since progress lines end with nothing else.
                    if (c is not ('\r' or '\n')) line.Append(c);
                    else if (c == '\r' || last != '\r') TellLine();
                    last = c;
                }
            }
            if (line.Length > 0) TellLine();
        }
        finally
        {
            _ResultOutput = all.ToString();
        }

        void TellLine()
        {
            _OnDataOutput?.Invoke(line.ToString());
            line.Clear();
        }
    }

    private void RefuseOnceStarted()
    {
        if (_ExecStarted) throw new InvalidOperationException("Process already started");
    }
}
