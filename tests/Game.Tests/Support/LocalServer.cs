/*
 * Serves the byte arrays in Files over plain HTTP on the loopback address. Serve accepts
 * connections in the background and hands each to Answer, which replies to one request. A test
 * fills Files and may queue Troubles, of which each request takes one from the front.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Pellan.Game.Tests;

/// <summary>A small web server on a free port of this machine, which can also misbehave.</summary>
public sealed class LocalServer : IDisposable
{
    public enum Trouble { NotFound, Cut, Empty, Garbage, Stall }

    /// <summary>
    /// Port 0 lets the system choose, so the address is known only after Start.
    /// </summary>
    readonly TcpListener listener = new(IPAddress.Loopback, 0);

    /// <summary>By path, without the leading slash.</summary>
    public readonly ConcurrentDictionary<string, byte[]> Files = [];
    /// <summary>What goes wrong with the next requests.</summary>
    public readonly ConcurrentQueue<Trouble> Troubles = [];

    public LocalServer()
    {
        listener.Start();
        Address = $"http://{listener.LocalEndpoint}/";
        Task.Run(Serve);
    }

    public string Address { get; }

    public void Put(string path, string text) => Files[path] = Encoding.UTF8.GetBytes(text);

    public void Dispose() => listener.Dispose();

    async Task Serve()
    {
        while (true) _ = Answer(await listener.AcceptTcpClientAsync());
    }

    async Task Answer(TcpClient client)
    {
        using var stream = client.GetStream();
        using var request = new StreamReader(stream);
        // "GET /a/b HTTP/1.1" gives "a/b", the form of the keys in Files.
        string path = (await request.ReadLineAsync()).Split(' ')[1].TrimStart('/');
        while (await request.ReadLineAsync() is { Length: > 0 }) { }
        Trouble? trouble = Troubles.TryDequeue(out var next) ? next : null;
        // An unknown path overrides the trouble, which has left the queue all the same.
        if (!Files.TryGetValue(path, out var body)) trouble = Trouble.NotFound;
        body = trouble switch { Trouble.NotFound or Trouble.Garbage => [.. "<html>Sorry"u8], Trouble.Empty => [], _ => body };
        string status = trouble == Trouble.NotFound ? "404 Not Found" : "200 OK";
        string head = $"HTTP/1.1 {status}\r\nContent-Length: {body.Length}\r\nConnection: close\r\n\r\n";
        await stream.WriteAsync(Encoding.ASCII.GetBytes(head));
        // The header announces the full length, yet Cut and Stall send half: 5 bytes of 10. Cut
        // then closes the connection, while Stall keeps it open.
        await stream.WriteAsync(body.AsMemory(0, trouble is Trouble.Cut or Trouble.Stall ? body.Length / 2 : body.Length));
        if (trouble == Trouble.Stall) await request.ReadLineAsync();        // until the other side gives up
    }
}
