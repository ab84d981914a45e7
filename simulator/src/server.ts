import { createServer, type Server } from "node:http";
import type { AddressInfo } from "node:net";
import { getRequestListener } from "@hono/node-server";
import { Hono } from "hono";
import type { ContentfulStatusCode } from "hono/utils/http-status";
import { type WebSocket, WebSocketServer } from "ws";
import { notFound, Refusal } from "./area";
import type { Trouble } from "./trouble";

/** Routes that answer every failure in the server's own form. */
export function createRoutes() {
  const routes = new Hono();
  routes.onError((error, context) => {
    if (!(error instanceof Refusal)) console.error(context.req.method, context.req.path, error);
    const { status, errorCode, message } =
      error instanceof Refusal ? error : new Refusal(500, 2, "Internal server error");
    const timestamp = new Date().toISOString();
    return context.json({ status, message, errorCode, timestamp }, status as ContentfulStatusCode);
  });
  routes.notFound((context) => {
    const { status, errorCode } = notFound();
    const message = `No endpoint ${context.req.method} ${context.req.path}`;
    return context.json({ status, message, errorCode, timestamp: new Date().toISOString() }, 404);
  });
  return routes;
}

/** The process's one port: requests go to the routes, websockets to whoever took their path. */
export function createDoor(routes: Hono, trouble: Trouble) {
  const accepting = new Map<string, (socket: WebSocket) => void>();
  const sockets = new WebSocketServer({ noServer: true });
  const answer = getRequestListener(routes.fetch, { overrideGlobalObjects: false });
  const server: Server = createServer((request, response) =>
    trouble.pass(request, response, () => void answer(request, response)),
  );

  server.on("upgrade", (request, connection, head) => {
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
    onSocket: (path: string, accept: (socket: WebSocket) => void) => void accepting.set(path, accept),
    open: (port: number) =>
      new Promise<number>((opened, failed) => {
        server.once("error", failed);
        server.listen(port, () => opened((server.address() as AddressInfo).port));
      }),
    close: () =>
      new Promise<void>((closed) => {
        for (const socket of sockets.clients) socket.terminate();
        server.close(() => closed());
        server.closeAllConnections();
      }),
  };
}
