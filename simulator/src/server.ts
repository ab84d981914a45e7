import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { getRequestListener } from "@hono/node-server";
import type { Hono } from "hono";
import { type WebSocket, WebSocketServer } from "ws";
import type { Trouble } from "./trouble";

/** What answers at the door: replaced as a whole when the world begins anew. */
interface Behind {
  readonly http: Hono;
  readonly trouble: Trouble;
  readonly sockets: ReadonlyMap<string, (socket: WebSocket) => void>;
}

/** The process's one port: requests go to the routes, websockets to whoever took their path. */
export function createDoor(behind: () => Behind) {
  const sockets = new WebSocketServer({ noServer: true });
  const answer = getRequestListener((request) => behind().http.fetch(request), {
    overrideGlobalObjects: false,
  });
  const server = createServer((request, response) =>
    behind().trouble.pass(request, response, () => void answer(request, response)),
  );

  server.on("upgrade", (request, connection, head) => {
    // From here on the server no longer listens for this connection's errors; a reset would end the process.
    connection.on("error", () => connection.destroy());
    const { sockets: accepting, trouble } = behind();
    const accept = accepting.get(request.url?.split("?")[0] ?? "");
    if (!accept) {
      connection.end("HTTP/1.1 404 Not Found\r\nconnection: close\r\n\r\n");
      return;
    }
    sockets.handleUpgrade(request, connection, head, (socket) => {
      // A frame that breaks the protocol closes the socket; without a listener it would end the process.
      socket.on("error", () => socket.terminate());
      trouble.watch(socket);
      accept(socket);
    });
  });

  return {
    open: (port: number, host: string) =>
      new Promise<number>((opened, failed) => {
        server.once("error", failed);
        server.listen(port, host, () => opened((server.address() as AddressInfo).port));
      }),
    close: () =>
      new Promise<void>((closed) => {
        for (const socket of sockets.clients) socket.terminate();
        server.close(() => closed());
        server.closeAllConnections();
      }),
  };
}
