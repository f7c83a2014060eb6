import { type ServerOptions, WebSocketServer } from 'ws';
import type { GameServer } from './GameServer';

/** Accepts clients over the network. Pass `{ port }`, or `{ server }` to share the port of an HTTP server. */
export function listen(game: GameServer, options: ServerOptions): WebSocketServer {
  const server = new WebSocketServer({ maxPayload: 70_000, ...options });
  server.on('connection', (socket) => {
    const client = game.accept({
      send: (frame) => socket.send(frame),
      close: () => socket.close(),
    });
    socket.on('message', (data: Buffer) => client.receive(new Uint8Array(data)));
    socket.on('close', client.end);
    socket.on('error', game.onFault);
  });
  return server;
}
