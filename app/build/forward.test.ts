/*
 * Sends real HTTP requests through the forwarder: a client asks an app server on a loopback port,
 * whose handler is `forward`, and that passes the call to a second server. `start` wires these up
 * and returns the function that asks. The last test builds its own app server, because its calls
 * must reach no device.
 */
import { once } from "node:events";
import { createServer, request, type IncomingMessage, type RequestListener } from "node:http";
import type { AddressInfo } from "node:net";
import { buffer } from "node:stream/consumers";
import { expect, onTestFinished, test } from "vitest";
import { forward } from "./forward";

/**
 * Port 0 lets the system choose a free port, which is known only once the server listens.
 * Connections are closed too, or one left open could keep the server from closing.
 */
const listen = async (answer: RequestListener) => {
  const server = createServer(answer).listen(0, "127.0.0.1");
  await once(server, "listening");
  onTestFinished(() => server.close().closeAllConnections());
  return `127.0.0.1:${(server.address() as AddressInfo).port}`;
};

/** A forwarder in front of one server, which also plays the devices. */
const start = async (answer: RequestListener, caller?: string) => {
  const host = await listen(answer);
  const pass = forward({ devices: `http://${host}` });
  const app = await listen((incoming, outgoing) => {
    // An own property hides the socket's real address, which would be loopback here.
    if (caller) Object.defineProperty(incoming.socket, "remoteAddress", { value: caller });
    pass(incoming, outgoing, () => outgoing.writeHead(404).end());
  });
  // Without `to`, the call names the test server itself, which is treated as an ordinary server
  // and not as a device.
  return async ({ to = host, headers = {}, body = Buffer.alloc(0) } = {}) => {
    const asked = request(`http://${app}/forward/http/${to}/path`, {
      method: "POST",
      headers: { "sec-fetch-site": "same-origin", "sec-fetch-dest": "empty", ...headers },
    }).end(body);
    const [reply] = (await once(asked, "response")) as [IncomingMessage];
    return { status: reply.statusCode, headers: reply.headers, body: await buffer(reply) };
  };
};

test.each(["192.168.1.23", "192.168.4.1", "192.168.1.23:8080", "10.0.0.5", "172.20.1.9", "pump-1.local"])(
  "the simulator answers for the device at %s, and is told which one is meant",
  async (to) => {
    // The reply repeats the Host header, which would name the loopback address and port if the
    // forwarder didn't set it.
    const ask = await start(({ headers }, reply) => reply.end(headers.host));
    expect(String((await ask({ to })).body)).toBe(to);
  },
);

test("every byte passes in both directions", async () => {
  const ask = await start((asked, reply) => asked.pipe(reply));
  const body = Buffer.from(Array.from({ length: 256 }, (_, byte) => byte));
  expect((await ask({ body })).body).toEqual(body);
});

test("a device keeps its cookie, and the browser's cookies stay out of it", async () => {
  const ask = await start(({ headers }, reply) =>
    reply.setHeader("set-cookie", "session=8").end(headers.cookie),
  );
  const headers = { cookie: "app=1", "x-device-cookie": "session=7" };
  const device = await ask({ to: "192.168.4.1", headers });
  expect(String(device.body)).toBe("session=7");
  expect(device.headers["x-device-set-cookie"]).toBe("session=8");
  expect(device.headers["set-cookie"]).toBeUndefined();

  // The same headers, now to a server that is no device: neither cookie goes out, and the reply's
  // cookie is dropped instead of renamed.
  const server = await ask({ headers });
  expect(String(server.body)).toBe("");
  expect(Object.keys(server.headers).filter((name) => name.includes("cookie"))).toEqual([]);
});

test.each([
  { who: "another machine", caller: "192.168.1.50", headers: {} },
  { who: "a page whose name was pointed at this machine", headers: { host: "127.0.0.1.stranger.example" } },
  { who: "another page", headers: { "sec-fetch-site": "cross-site" } },
  { who: "a script tag", headers: { "sec-fetch-dest": "script" } },
])("$who is not served", async ({ caller, headers }) => {
  const ask = await start((_, reply) => reply.end(), caller);
  expect((await ask({ headers })).status).toBe(403);
});

test("a status that doesn't exist is a bad gateway", async () => {
  // Written to the raw socket, since Node refuses to send a status below 100.
  const ask = await start(({ socket }) => socket.end("HTTP/1.1 099 Odd\r\ncontent-length: 0\r\n\r\n"));
  expect((await ask()).status).toBe(502);
});

test.each([
  ["is cut off in its body", "HTTP/1.1 200 OK\r\ncontent-length: 100\r\n\r\nhalf"],
  ["changes the protocol", "HTTP/1.1 101 Switching\r\nconnection: upgrade\r\nupgrade: other\r\n\r\n"],
])("a reply that %s fails instead of hanging", async (_, reply) => {
  // The cut body fails after its status has passed, so reading it rejects; the 101 fails before
  // any response.
  const ask = await start(({ socket }) => socket.end(reply));
  await expect(ask()).rejects.toMatchObject({ code: "ECONNRESET" });
});

test("a file that no device took does not pass for sent", async () => {
  // Nothing should listen on port 1, so the upload never finishes on a live connection and `sent`
  // stays "part".
  const pass = forward({ devices: "http://127.0.0.1:1" });
  const app = await listen((incoming, outgoing) => pass(incoming, outgoing, () => undefined));
  const asked = request(`http://${app}/forward/http/192.168.1.23/ota/upload`, {
    method: "POST",
    headers: {
      "sec-fetch-site": "same-origin",
      "sec-fetch-dest": "empty",
      "content-type": "application/octet-stream",
    },
  }).end(Buffer.alloc(1000));
  const [reply] = (await once(asked, "response")) as [IncomingMessage];
  expect(reply.headers["x-forwarded-unanswered"]).toBe("part");
});
