import {
  request as httpRequest,
  type IncomingHttpHeaders,
  type IncomingMessage,
  type OutgoingHttpHeaders,
  type ServerResponse,
} from "node:http";
import { request as httpsRequest } from "node:https";
import { pipeline } from "node:stream";
import type { Plugin } from "vite";
import { isLocalHost } from "../src/platform/net/localNetwork.ts";

/** Other targets for calls than the host that they name. Each is an origin, such as `http://127.0.0.1:4600`. */
interface Detours {
  readonly hosts?: Readonly<Record<string, string>>;
  /** The simulator, which plays every device of the local network. Without it, calls go to the real devices. */
  readonly devices?: string | undefined;
}

/**
 * Headers about the app's own address don't go out; headers that change what the browser stores for it don't come in.
 */
const dropped =
  /^(host|origin|referer|cookie|connection|sec-.*|upgrade-insecure-requests|set-cookie|clear-site-data|x-device-(set-)?cookie|access-control-.*)$/;
const passed = (headers: IncomingHttpHeaders) =>
  Object.fromEntries(Object.entries(headers).filter(([name]) => !dropped.test(name)));

/** Replies come under the app's own address: a page or script of another server would run there as the app. */
const harmless = /^(empty|image|audio|video)$/;

/** The browser may answer from its cache without asking here: a cached reply must not load as a page or a script. */
const defused = ({ location, ...headers }: IncomingHttpHeaders): OutgoingHttpHeaders => ({
  ...passed(headers),
  // The browser would follow a redirect past the forwarder, or hide the reply, so the app decides.
  ...(location && { "x-forwarded-location": location }),
  "content-security-policy": "sandbox",
  vary: [headers.vary ?? [], "sec-fetch-site", "sec-fetch-dest"].flat().join(", "),
});

const loopback = /^((::ffff:)?127(\.\d+){3}|\[?::1\]?|(.+\.)?localhost)$/;

/** Any program can send a browser's headers, so only this machine is served, and only under its own name. */
const isFromTheApp = ({ socket, headers }: IncomingMessage) =>
  loopback.test(socket.remoteAddress ?? "") &&
  loopback.test(headers.host?.replace(/:\d+$/, "") ?? "") &&
  headers["sec-fetch-site"] === "same-origin" &&
  harmless.test(String(headers["sec-fetch-dest"]));

const answer = (reply: IncomingMessage, outgoing: ServerResponse, headers: OutgoingHttpHeaders) => {
  // Chromium repeats whatever was answered with 408: a command to a device would be sent without end.
  const status = reply.statusCode === 408 ? 504 : (reply.statusCode ?? 0);
  if (status < 200 || status > 599) return void outgoing.writeHead(502).end();
  // A body that is cut off has to look cut off to the page, too.
  pipeline(reply, outgoing.writeHead(status, headers), () => undefined);
};

/**
 * Passes `/forward/<scheme>/<host>/<path>` on to that server, because the servers the app talks to send
 * no CORS headers. Only the app's own pages may use it.
 *
 * A device's cookie travels as `x-device-cookie` and `x-device-set-cookie`, which the browser doesn't store.
 */
export const forward =
  ({ hosts = {}, devices }: Detours = {}) =>
  (incoming: IncomingMessage, outgoing: ServerResponse, next: () => void) => {
    const [, scheme, address, path] = /^\/forward\/(https?)\/([^/?]+)(.*)$/.exec(incoming.url ?? "") ?? [];
    if (!scheme) return next();
    if (!isFromTheApp(incoming)) return outgoing.writeHead(403).end();
    if (!URL.canParse(`${scheme}://${address}`)) return outgoing.writeHead(400).end();

    const { host, hostname, origin } = new URL(`${scheme}://${address}`);
    const isDevice = isLocalHost(hostname);
    const server = (Object.hasOwn(hosts, host) && hosts[host]) || (isDevice && devices) || origin;
    const cookie = isDevice && incoming.headers["x-device-cookie"];
    const passOn = (server.startsWith("https:") ? httpsRequest : httpRequest)(
      `${server}${path}`,
      { method: incoming.method, headers: { ...passed(incoming.headers), host, ...(cookie && { cookie }) } },
      (reply) => {
        const kept = isDevice && reply.headers["set-cookie"];
        answer(reply, outgoing, { ...defused(reply.headers), ...(kept && { "x-device-set-cookie": kept }) });
      },
    );
    // A server that can't be reached looks to the page as it would without the forwarder: no reply at all. Except for a
    // file for a device: the page can't know how much has arrived, and Chromium would send it again.
    const isUpload = isDevice && incoming.headers["content-type"] === "application/octet-stream";
    let sent = "part";
    const breakOff = () => {
      if (outgoing.writableEnded) return;
      if (!isUpload || outgoing.headersSent) return void outgoing.destroy();
      incoming.unpipe(passOn).resume();
      outgoing.writeHead(502, { "x-forwarded-unanswered": sent }).end();
    };
    passOn.on("finish", () => passOn.socket?.destroyed || (sent = "whole"));
    passOn.on("error", breakOff);
    passOn.on("close", () => outgoing.headersSent || breakOff());
    outgoing.on("close", () => passOn.destroy());
    incoming.pipe(passOn);
  };

/** An app without a real platform runs against the simulator, and must not switch the real devices around it. */
const detoursFor = (env: Readonly<Record<string, string | undefined>>): Detours =>
  env["VITE_PLATFORM_URL"]
    ? {}
    : { devices: new URL(env["VITE_SIMULATOR_URL"] ?? "http://localhost:4600").origin };

export const forwardPlugin = (detours?: Detours): Plugin => ({
  name: "forward",
  configureServer: ({ middlewares, config }) =>
    void middlewares.use(forward(detours ?? detoursFor(config.env))),
  configurePreviewServer: ({ middlewares, config }) =>
    void middlewares.use(forward(detours ?? detoursFor(config.env))),
});
