import { request as httpRequest, type IncomingMessage, type ServerResponse } from "node:http";
import { request as httpsRequest } from "node:https";
import type { Plugin } from "vite";

const dropped = /^(host|origin|referer|cookie|connection|sec-.*|upgrade-insecure-requests)$/;

/**
 * Passes `/forward/<scheme>/<host>/<path>` on to that server, because the servers the app talks to send
 * no CORS headers. Only the app's own pages may use it. `elsewhere` sends a host to another address.
 */
export const forward =
  (elsewhere: Readonly<Record<string, string>> = {}) =>
  (incoming: IncomingMessage, outgoing: ServerResponse, next: () => void) => {
    const target = /^\/forward\/(https?)\/([^/?]+)(.*)$/.exec(incoming.url ?? "");
    if (!target) return next();
    const [, scheme, host = "", path] = target;
    if (incoming.headers["sec-fetch-site"] !== "same-origin") return outgoing.writeHead(403).end();
    const headers = Object.fromEntries(
      Object.entries(incoming.headers).filter(([name]) => !dropped.test(name)),
    );
    const passOn = (scheme === "https" ? httpsRequest : httpRequest)(
      `${scheme}://${elsewhere[host] ?? host}${path}`,
      { method: incoming.method, headers: { ...headers, host } },
      (reply) => {
        // Chromium sends whatever was answered 408 once more, unasked: a command to a device would never end.
        const status = reply.statusCode === 408 ? 504 : (reply.statusCode ?? 502);
        outgoing.writeHead(status, reply.headers);
        reply.pipe(outgoing);
      },
    );
    // A server that can't be reached looks to the page as it would without this detour: no reply at all.
    passOn.on("error", () => outgoing.destroy());
    outgoing.on("close", () => passOn.destroy());
    incoming.pipe(passOn);
  };

export const forwardPlugin = (): Plugin => ({
  name: "forward",
  configureServer: (server) => void server.middlewares.use(forward()),
  configurePreviewServer: (server) => void server.middlewares.use(forward()),
});
