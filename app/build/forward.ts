import {
  request as httpRequest,
  type IncomingHttpHeaders,
  type IncomingMessage,
  type ServerResponse,
} from "node:http";
import { request as httpsRequest } from "node:https";
import type { Plugin } from "vite";

/** Nothing of the app's own address goes out; nothing that changes what the browser keeps for it comes in. */
const dropped =
  /^(host|origin|referer|cookie|connection|sec-.*|upgrade-insecure-requests|set-cookie|clear-site-data)$/;
const passed = (headers: IncomingHttpHeaders) =>
  Object.fromEntries(Object.entries(headers).filter(([name]) => !dropped.test(name)));

/** Replies come under the app's own address: a page or script of another server would run there as the app. */
const harmless = /^(empty|image|audio|video)$/;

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
    const { "sec-fetch-site": from, "sec-fetch-dest": use } = incoming.headers;
    if (from !== "same-origin" || !harmless.test(String(use))) return outgoing.writeHead(403).end();
    const passOn = (scheme === "https" ? httpsRequest : httpRequest)(
      `${scheme}://${elsewhere[host] ?? host}${path}`,
      { method: incoming.method, headers: { ...passed(incoming.headers), host } },
      (reply) => {
        // Chromium sends whatever was answered 408 once more, unasked: a command to a device would never end.
        const status = reply.statusCode === 408 ? 504 : (reply.statusCode ?? 502);
        outgoing.writeHead(status, passed(reply.headers));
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
