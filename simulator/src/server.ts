import { createServer, type IncomingMessage } from "node:http";
import type { AddressInfo } from "node:net";
import { getRequestListener } from "@hono/node-server";
import type { Hono } from "hono";
import { type WebSocket, WebSocketServer } from "ws";
import type { Clock } from "./area";
import type { Network } from "./areas/device/local/network";
import { isControl, type Trouble } from "./trouble";

/** What answers the requests: replaced as a whole at a reset. */
interface Behind {
  readonly clock: Pick<Clock, "now">;
  readonly http: Hono;
  readonly devices: { readonly network: Network };
  readonly trouble: Trouble;
  readonly sockets: ReadonlyMap<string, (socket: WebSocket) => void>;
}

/**
 * The device address in a request's `Host` header. Addresses with this server's own port don't count: a phone in a real
 * network uses them to reach the platform here.
 */
function deviceAddress({ headers, socket }: IncomingMessage) {
  const [name = "", port] = (headers.host ?? "").toLowerCase().split(":");
  return /^(10|172\.(1[6-9]|2\d|3[01])|192\.168|169\.254)\.[\d.]+$|\.local$/.test(name) &&
    Number(port) !== socket.localPort
    ? name
    : undefined;
}

const listenerOf = (answer: Parameters<typeof getRequestListener>[0]) =>
  getRequestListener(answer, { overrideGlobalObjects: false });

/** The process's only port: requests go to the servers or to a device, websockets to the area that uses their path. */
export function createDoor(behind: () => Behind) {
  const sockets = new WebSocketServer({ noServer: true });
  const cloud = listenerOf(async (request) => {
    const { http, trouble } = behind();
    return trouble.written(await http.fetch(request));
  });
  const local = listenerOf((request, { outgoing }) =>
    behind()
      .devices.network.fetch(request)
      .catch(() => {
        outgoing.destroy();
        return new Response();
      }),
  );

  const server = createServer((request, response) => {
    const { trouble, devices, clock } = behind();
    const address = deviceAddress(request);
    if (!address) response.setHeader("Date", new Date(clock.now()).toUTCString());
    const isThere = address ? devices.network.reaches(address) : !trouble.isCloudDown() || isControl(request);
    if (isThere) trouble.pass(request, response, () => void (address ? local : cloud)(request, response));
    else response.destroy();
  });
  // Only callers close an idle connection. Closed from here, it could end under a request that is just being sent.
  server.keepAliveTimeout = 0;

  server.on("upgrade", (request, connection, head) => {
    // From here on the server no longer listens for this connection's errors; a reset would end the process.
    connection.on("error", () => connection.destroy());
    const { sockets: accepting, trouble } = behind();
    if (trouble.isCloudDown() || deviceAddress(request)) {
      connection.destroy();
      return;
    }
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
