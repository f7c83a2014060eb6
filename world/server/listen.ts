import { type ServerOptions, WebSocketServer } from 'ws';
import type { GameServer } from './GameServer';

/** Accepts clients over the network. Pass `{ port }`, or `{ server }` to share the port of an HTTP server. */
export function listen(game: GameServer, options: ServerOptions): WebSocketServer {
  const server = new WebSocketServer({ maxPayload: 70_000, ...options });
  server.on('connection', (socket) => {
    /** Callbacks of the pings that the client has not answered yet, by the number of the ping. */
    const unanswered = new Map<number, () => void>();
    let pings = 0;
    const client = game.accept({
      send: (frame) => socket.send(frame),
      close: () => socket.close(),
      whenReceived: (run) => {
        unanswered.set(++pings, run);
        socket.ping(`${pings}`);
      },
    });
    socket.on('pong', (data) => {
      // Clients may answer only the last of several pings.
      for (const [ping, run] of unanswered) {
        if (ping > Number(data)) return;
        unanswered.delete(ping);
        run();
      }
    });
    socket.on('message', (data: Buffer) => client.receive(new Uint8Array(data)));
    socket.on('close', client.end);
    socket.on('error', game.onFault);
  });
  return server;
}
