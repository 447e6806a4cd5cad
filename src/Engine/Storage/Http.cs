namespace Pellan.Engine;

/// <summary>Fetches pages and files. Routines ask the answer each frame whether it is done.</summary>
public static class Http
{
    static readonly Lazy<HttpClient> client = new(static () => new HttpClient { Timeout = Timeout.InfiniteTimeSpan });

    /// <summary>Asks for an address, http or https. The request ends with its component.</summary>
    public static Download Get(Component owner, string address, float timeoutSeconds = 10, int maxBytes = 256 << 20)
    {
        var download = new Download(owner);
        if (IsAddress(address, out var uri)) Background.Run(() => Fetch(download, uri, timeoutSeconds, maxBytes), download.End);
        else download.End((null, $"\"{address}\" is no http address"));
        return download;
    }

    public static bool IsAddress(string address, out Uri uri) =>
        Uri.TryCreate(address, UriKind.Absolute, out uri) && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps);

    static async Task<(byte[], string)> Fetch(Download download, Uri uri, float timeout, int maxBytes)
    {
        try
        {
            using var clock = new CancellationTokenSource(TimeSpan.FromSeconds(timeout));
            using var answer = await client.Value.GetAsync(uri, HttpCompletionOption.ResponseHeadersRead, clock.Token);
            if (!answer.IsSuccessStatusCode) return (null, $"{(int)answer.StatusCode} {answer.ReasonPhrase}");
            long expected = answer.Content.Headers.ContentLength ?? 0;
            var stream = await answer.Content.ReadAsStreamAsync(clock.Token);
            var bytes = new MemoryStream();
            var part = new byte[64 << 10];
            while (await stream.ReadAsync(part, clock.Token) is > 0 and int count)
            {
                if (download.Cancelled) return (null, "cancelled");
                if (bytes.Length + count > maxBytes) return (null, $"more than {maxBytes} bytes");
                bytes.Write(part, 0, count);
                if (expected > 0) download.Progress = Math.Min(1, (float)bytes.Length / expected);
            }
            return (bytes.ToArray(), null);
        }
        catch (OperationCanceledException) { return (null, $"no answer within {timeout} s"); }
        catch (Exception e) { return (null, e.Message); }       // whatever it is: somebody waits for the end
    }
}
