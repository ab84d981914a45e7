/*
 * Checks the local network from a phone's side: requests go to the simulator's port with a Host
 * header that names a device. The tests cover commands while the cloud is down, addresses and
 * tokens that are no longer current, and routes that belong to one address only. They tell two
 * outcomes apart: a status such as 403 means that a device answered, a broken connection that
 * nobody did.
 */
import { once } from "node:events";
import { type IncomingMessage, request } from "node:http";
import { json } from "node:stream/consumers";
import { expect, test } from "vitest";
import { WebSocket } from "ws";
import { simulatorForTests } from "../../../testing";

const at = simulatorForTests();

/** A request that arrives at the simulator's port and was meant for another host. */
async function ask(host: string, path: string, body?: unknown) {
  const sent = request(at.simulator.url + path, { method: body ? "POST" : "GET", headers: { host } });
  // `once` rejects when the request emits an error, which is how the tests notice a broken
  // connection. Without a body, `JSON.stringify` gives undefined and `end` sends nothing.
  const [reply] = (await once(sent.end(JSON.stringify(body)), "response")) as [IncomingMessage];
  return { status: reply.statusCode, body: await json(reply) };
}

const paired = (name: string) => {
  // The result is a copy of the pairing at this moment, so ask again after changing an address or
  // token.
  const device = at.simulator.world.devices.named(name)!;
  return { device, ...(device.attributes.get("ks_pair")!.value as { ip: string; token: string }) };
};

test("a device obeys at its address and its name while the cloud is down, and only its own token", async () => {
  const { device, ip, token } = paired("KC8-1001");
  const address = `${at.simulator.url.replace("http", "ws")}/api/ws`;
  const socket = new WebSocket(address);
  await once(socket, "open");
  // Listens for the close while the post is still under way; waiting for it afterwards could miss
  // the event.
  await Promise.all([at.post("/simulator/trouble", { cloudDown: true }), once(socket, "close")]);
  await expect(at.signIn()).rejects.toThrow("fetch failed");
  await expect(at.get("/brand/api/health")).rejects.toThrow("fetch failed");
  await expect(once(new WebSocket(address), "open")).rejects.toThrow(/hang up|ECONNRESET/);

  // For kind 1 the `mode` counts and `value` is ignored. Index 6 is the seventh output, "Dock
  // door".
  const order = { kind: 1, index: 6, value: 0, mode: 1 };
  const others = paired("KS1-2001").token;
  expect(await ask(ip, "/ext_control", { ...order, token: others })).toMatchObject({ status: 403 });
  expect(await ask(ip, "/ext_control", { ...order, token })).toMatchObject({ body: { status: "success" } });
  expect((await ask("KC8-1001.local:80", `/ext_state?token=${token}`)).body).toMatchObject({
    name: "Packing line",
    out: expect.arrayContaining([{ i: 6, n: "Dock door", v: 1 }]),
  });
  // The list must have exactly one entry, which also proves that the order with the other device's
  // token never got through.
  expect(device.received).toMatchObject([{ method: "setOutput", params: { index: 7 }, road: "local" }]);

  await at.post("/simulator/trouble", { cloudDown: false });
  expect((await at.signIn()).status).toBe(200);
});

test("what a phone learned can be outdated", async () => {
  const { ip, token } = paired("KC8-1001");
  const state = `/ext_state?token=${token}`;
  await at.post("/simulator/devices/KC8-1001", { newAddress: true });
  await expect(ask(ip, state)).rejects.toThrow(/hang up|ECONNRESET/);
  // `state` still carries the old token, so a 200 shows that the move changed the address alone.
  expect((await ask(paired("KC8-1001").ip, state)).status).toBe(200);
  await at.post("/simulator/devices/KC8-1001", { newToken: true });
  // The name outlives the new address: the device is reached, and only the token is refused.
  expect((await ask("kc8-1001.local", state)).status).toBe(403);
  await at.post("/simulator/devices/KC8-1001", { online: false });
  await expect(ask("kc8-1001.local", state)).rejects.toThrow(/hang up|ECONNRESET/);
});

test("each address has routes of its own", async () => {
  const { server, accessPoint, fetch } = at.simulator.world.devices.network;
  server.get("/who", (asked) => asked.json(asked.env.device.record.name));
  accessPoint.get("/who", (asked) => asked.json("a new one"));
  const { ip } = paired("KS1-2001");
  expect(await (await fetch(`http://${ip}/who`)).json()).toBe("KS1-2001");
  expect((await ask("192.168.4.1", "/who")).body).toBe("a new one");
  expect((await ask(ip, "/brand/api/health")).status).toBe(404);
  // A real phone also uses such an address for the machine that runs the simulator.
  expect((await ask(`${ip}:${at.simulator.port}`, "/brand/api/health")).status).toBe(200);
});
