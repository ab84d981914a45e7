import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { getRequestListener } from "@hono/node-server";
import { type Context, Hono } from "hono";
import type { ContentfulStatusCode } from "hono/utils/http-status";
import { type WebSocket, WebSocketServer } from "ws";
import { Refusal } from "./area";
import type { Trouble } from "./trouble";

const BRAND_ERRORS: Record<number, string> = {
  400: "bad_request",
  401: "not_signed_in",
  403: "not_allowed",
  404: "not_found",
  429: "too_many_requests",
};

/** The platform and the brand backend each have an error form of their own. */
function refuse(context: Context, { status, errorCode, message }: Refusal) {
  const body = context.req.path.startsWith("/brand/")
    ? { error: BRAND_ERRORS[status] ?? "failed", message }
    : { status, message, errorCode, timestamp: new Date().toISOString() };
  return context.json(body, status as ContentfulStatusCode);
}

/** Routes that answer every failure in the server's own form. */
export function createRoutes() {
  const routes = new Hono();
  routes.onError((error, context) => {
    if (error instanceof Refusal) return refuse(context, error);
    console.error(context.req.method, context.req.path, error);
    return refuse(context, new Refusal(500, 2, "Internal server error"));
  });
  routes.notFound((context) =>
    refuse(context, new Refusal(404, 32, `There is no ${context.req.method} ${context.req.path}`)),
  );
  return routes;
}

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
