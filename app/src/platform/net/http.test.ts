import { createServer, type RequestListener, type Server } from "node:http";
import type { AddressInfo } from "node:net";
import { buffer } from "node:stream/consumers";
import type { HttpOptions } from "@capacitor/core";
import { memoryStorage, OrvantaClient } from "@kestrin/client";
import { afterAll, beforeAll, describe, expect, test, vi } from "vitest";
import { forward } from "../../../build/forward";
import { serverFetch } from "./http";
import { sendBytes } from "./sendBytes";
import { streamReply } from "./streamReply";

const phone = vi.hoisted(() => ({ isPhone: false }));
vi.mock("../phone", () => phone);
vi.mock("@capacitor/core", () => ({ CapacitorHttp: { request: (call: HttpOptions) => asAndroid(call) } }));

const realFetch = fetch;
const device = "http://192.168.4.1";
const silentDevice = "http://192.168.1.9";

/** Imitates the plugin on the phone. Its version for browsers can't send bytes or cookies, nor stop at a redirect. */
const asAndroid = async ({ url, method = "GET", headers = {}, ...call }: HttpOptions) => {
  if (url.startsWith(silentDevice)) {
    const limit = call.connectTimeout ?? Infinity;
    if (limit > 4000) return new Promise<never>(() => undefined);
    const message = `failed to connect to /192.168.1.9 (port 80) after ${limit}ms`;
    throw Object.assign(new Error(message), { code: "SocketTimeoutException" });
  }
  const data = headers["content-type"] ? (call.data as string | undefined) : undefined;
  const reply = await realFetch(url.replace(device, server), {
    method,
    headers,
    redirect: call.disableRedirects ? "manual" : "follow",
    ...(data ? { body: Buffer.from(data, call.dataType === "file" ? "base64" : "utf8") } : {}),
  });
  const bytes = Buffer.from(await reply.arrayBuffer());
  const text = bytes.toString();
  const decoded = () => (/^(".*")?$/.test(text) ? text.slice(1, -1) : (JSON.parse(text) as unknown));
  const asBytes = reply.status < 400 && call.responseType === "arraybuffer";
  const isJson = reply.headers.get("content-type")?.includes("application/json");
  return {
    status: reply.status,
    headers: Object.fromEntries(
      Array.from(reply.headers, ([name, value]) => [name, Buffer.from(value, "latin1").toString()]),
    ),
    data: isJson ? decoded() : asBytes ? bytes.toString("base64") : text,
  };
};

const servers: Server[] = [];
const listen = async (listener: RequestListener) => {
  const server = createServer(listener);
  servers.push(server);
  await new Promise<void>((resolve) => server.listen(0, "127.0.0.1", resolve));
  return `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
};

let openStreams = 0;
/** Answers with the body that it got, and with the status and headers that the query names. */
const mirror: RequestListener = (request, reply) => {
  const { pathname, searchParams } = new URL(request.url ?? "", "http://server");
  const { status = "200", ...headers } = Object.fromEntries(searchParams);
  if (pathname === "/headers") reply.end(JSON.stringify(request.headers));
  else if (pathname === "/circle") reply.writeHead(302, { location: "/circle" }).end();
  else if (pathname === "/endless") {
    openStreams++;
    reply.on("close", () => openStreams--).write("frame");
  } else void buffer(request).then((body) => reply.writeHead(Number(status), headers).end(body));
};

let server: string, stranger: string;
beforeAll(async () => {
  [server, stranger] = await Promise.all([listen(mirror), listen(mirror)]);
  const passOn = forward({ devices: server });
  const app = await listen((request, reply) => void passOn(request, reply, () => reply.writeHead(404).end()));
  vi.stubGlobal("fetch", (path: string, init: RequestInit) => {
    const headers = new Headers(init.headers);
    headers.set("sec-fetch-site", "same-origin");
    headers.set("sec-fetch-dest", "empty");
    return realFetch(app + path, { ...init, headers });
  });
});
afterAll(() => {
  vi.unstubAllGlobals();
  for (const each of servers) each.close().closeAllConnections();
});

const answering = (answer: Record<string, string>) => `${server}/?${new URLSearchParams(answer).toString()}`;
const everyByte = Uint8Array.from({ length: 400_000 }, (_, at) => at % 256);
const json = { "content-type": "application/json" };

describe.each([
  ["in a browser", false],
  ["on the phone", true],
])("%s", (_, isPhone) => {
  beforeAll(() => void (phone.isPhone = isPhone));

  test.each(['{"a":["ü",1.5]}', '"ok"', String.raw`"say \"hi\"\n"`, '"12"', "12", "false", "null", ""])(
    "the JSON %s goes there and back",
    async (body) => {
      const reply = await serverFetch(answering(json), { method: "POST", headers: json, body });
      expect(await reply.text()).toBe(body);
    },
  );

  test("bytes go there and back, though nobody names their type", async () => {
    const reply = await serverFetch(server, { method: "POST", body: everyByte });
    expect(Buffer.from(await reply.arrayBuffer()).equals(everyByte)).toBe(true);
  });

  test.each([
    [502, "Bad Gateway", "<h1>Später</h1>"],
    [200, "OK", "a,b\r\nü,2\r\n"],
  ])("a text with status %i keeps its words", async (status, statusText, body) => {
    const reply = await serverFetch(answering({ status: String(status) }), { method: "POST", body });
    expect([reply.status, reply.statusText, await reply.text()]).toEqual([status, statusText, body]);
  });

  test("a file's name in any script spoils no reply", async () => {
    const named = { "content-disposition": Buffer.from("attachment; filename=பம்பு.bin").toString("latin1") };
    const reply = await serverFetch(answering(named), { method: "POST", body: "bytes" });
    expect(await reply.text()).toBe("bytes");
  });

  test("a device's cookie comes and goes back", async () => {
    const first = await serverFetch(`${device}/?set-cookie=session%3D7`);
    const cookie = first.headers.get("x-device-set-cookie") ?? "";
    const second = await serverFetch(`${device}/headers`, { headers: { "x-device-cookie": cookie } });
    expect(await second.json()).toMatchObject({ cookie: "session=7" });
  });

  test("a redirect is followed, but takes no secret to another server", async () => {
    const headers = { "x-authorization": "secret" };
    const seenAt = async (location: string) =>
      (await serverFetch(answering({ status: "302", location }), { headers })).text();
    expect(await seenAt("/headers")).toContain("secret");
    expect(await seenAt(`${stranger}/headers`)).toMatch(/^(?!.*secret).*"host"/);
    const away = answering({ status: "307", location: stranger });
    await expect(serverFetch(away, { method: "POST", body: "secret" })).rejects.toThrow("Redirect refused");
    await expect(serverFetch(`${server}/circle`)).rejects.toThrow("Redirect refused");
  });

  test("a redirect can be refused, and the client tells of it", async () => {
    const moved = answering({ status: "302", location: "/headers" });
    await expect(serverFetch(moved, { redirect: "error" })).rejects.toThrow("Redirect refused");
    const client = new OrvantaClient({ serverAddress: server, storage: memoryStorage(), fetch: serverFetch });
    await expect(client.get("/circle")).rejects.toThrow("302: Found");
  });

  test("no server and no patience fail as they do with fetch", async () => {
    await expect(serverFetch("http://127.0.0.1:2/")).rejects.toBeInstanceOf(TypeError);
    const signal = AbortSignal.abort();
    await expect(serverFetch(server, { signal })).rejects.toMatchObject({ name: "AbortError" });
  });
});

test("the phone sends a file and gives the reply, whatever its status", async () => {
  phone.isPhone = true;
  const bytes = new TextEncoder().encode("bad image");
  expect(await sendBytes(answering({ status: "500" }), bytes)).toEqual({ status: 500, text: "bad image" });
});

test("on the phone a silent device is soon given up for good, and a file is known not to have reached it", async () => {
  phone.isPhone = true;
  await expect(sendBytes(silentDevice, everyByte)).rejects.toMatchObject({ mayHaveArrived: false });
});

test("a reply without an end comes as it arrives, and closes when nobody listens", async () => {
  phone.isPhone = false;
  const { signal } = new AbortController();
  const stream = streamReply(`${server}/endless`, signal);
  expect(new TextDecoder().decode((await stream.next()).value as Uint8Array)).toBe("frame");
  await stream.return(undefined);
  await expect.poll(() => openStreams).toBe(0);
  await expect(streamReply(answering({ status: "401" }), signal).next()).rejects.toThrow("HTTP 401");
});

test("where no server is set, a call with its token goes to none, not to the app's own", async () =>
  expect(serverFetch("/api/rooms", { headers: { "x-ov-token": "t" } })).rejects.toThrow(
    "No server is named",
  ));
