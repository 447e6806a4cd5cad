namespace Pellan.Engine;

/// <summary>Fetches pages and files. Routines ask the answer each frame whether it is done.</summary>
public static class Http
{
    /// <summary>Seconds for which a server may say nothing, however long the whole request may take.</summary>
    public static float LongestSilence { get; set; } = 20;

    static readonly Lazy<HttpClient> client = new(static () => new HttpClient { Timeout = Timeout.InfiniteTimeSpan });

    /// <summary>Asks for an address, http or https. The request ends with its component.</summary>
    public static Download Get(Component owner, string address, float timeoutSeconds = 10, int maxBytes = 256 << 20)
    {
        var download = new Download(owner);
        if (IsAddress(address, out var uri)) Background.Run(() => Fetch(download, uri, timeoutSeconds, maxBytes), download.End);
        else download.End((null, $"\"{address}\" is no http address"));
        return download;
    }

    /// <summary>The same for one who cannot go on without it: the game stands still until the answer is there.</summary>
    public static Download GetNow(Component owner, string address, float timeoutSeconds, int maxBytes)
    {
        var download = new Download(owner);
        if (IsAddress(address, out var uri)) download.End(Task.Run(() => Fetch(download, uri, timeoutSeconds, maxBytes)).Result);
        else download.End((null, $"\"{address}\" is no http address"));
        return download;
    }

    /// <summary>A file below a folder that stands in for a server.</summary>
    public static Download GetFile(Component owner, string folder, string name)
    {
        var download = new Download(owner);
        Background.Run(() => ReadFile(SafePath.Below(folder, name)), download.End);
        return download;
    }

    public static bool IsAddress(string address, out Uri uri) =>
        Uri.TryCreate(address, UriKind.Absolute, out uri) && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps);

    static async Task<(byte[], string)> ReadFile(string path)
    {
        try { return File.Exists(path) ? (await File.ReadAllBytesAsync(path), null) : (null, "there is no such file"); }
        catch (Exception e) { return (null, e.Message); }
    }

    static async Task<(byte[], string)> Fetch(Download download, Uri uri, float timeout, int maxBytes)
    {
        using var whole = new CancellationTokenSource(TimeSpan.FromSeconds(timeout));
        using var clock = CancellationTokenSource.CreateLinkedTokenSource(whole.Token);
        try
        {
            clock.CancelAfter(TimeSpan.FromSeconds(LongestSilence));
            using var answer = await client.Value.GetAsync(uri, HttpCompletionOption.ResponseHeadersRead, clock.Token);
            download.Address = answer.RequestMessage.RequestUri.AbsoluteUri;
            if (!answer.IsSuccessStatusCode) return (null, $"{(int)answer.StatusCode} {answer.ReasonPhrase}");
            long expected = answer.Content.Headers.ContentLength ?? 0;
            var stream = await answer.Content.ReadAsStreamAsync(clock.Token);
            var bytes = new MemoryStream((int)Math.Min(expected, maxBytes));
            var part = new byte[64 << 10];
            while (await stream.ReadAsync(part, clock.Token) is > 0 and int count)
            {
                if (download.Cancelled) return (null, "cancelled");
                if (bytes.Length + count > maxBytes) return (null, $"more than {maxBytes} bytes");
                bytes.Write(part, 0, count);
                clock.CancelAfter(TimeSpan.FromSeconds(LongestSilence));
                if (expected > 0) download.Progress = Math.Min(1, (float)bytes.Length / expected);
            }
            return (bytes.Length == bytes.Capacity ? bytes.GetBuffer() : bytes.ToArray(), null);
        }
        catch (OperationCanceledException)
        {
            return (null, $"no answer within {(whole.IsCancellationRequested ? timeout : LongestSilence)} s");
        }
        catch (Exception e) { return (null, e.Message); }       // whatever it is: somebody waits for the end
    }
}
