/*
 * Checks three promises of the server: which route wins, that a broken connection leaves it
 * running, and that hostile values in a body get a 400. The first test uses routes of its own
 * without a port; the others go through a running simulator.
 */
import { once } from "node:events";
import { connect } from "node:net";
import { expect, test } from "vitest";
import { createRoutes } from "./routes";
import { simulatorForTests } from "./testing";

const at = simulatorForTests();

test("the exact route answers though a looser one came first, behind the same middleware", async () => {
  const routes = createRoutes();
  routes.get("/devices/:id", (request) => request.text(`device ${request.req.param("id")}`));
  routes.use((request, next) => {
    request.header("x-checked", "yes");
    return next();
  });
  // Added last on purpose. Its path ranks "0000" against "0001" for the one with ":id", so it
  // wins, and the middleware added before it still sets the header.
  routes.get("/devices/activity", (request) => request.text("feed"));
  const server = createRoutes().route("/brand", routes);

  const feed = await server.request("/brand/devices/activity");
  expect([await feed.text(), feed.headers.get("x-checked")]).toEqual(["feed", "yes"]);
  expect(await (await server.request("/brand/devices/7")).text()).toBe("device 7");
});

test("a connection that is reset after a refused upgrade takes nothing down", async () => {
  const connection = connect({ port: at.simulator.port, host: "127.0.0.1", allowHalfOpen: true });
  connection.write("GET /nowhere HTTP/1.1\r\nhost: x\r\nconnection: upgrade\r\nupgrade: websocket\r\n\r\n");
  await once(connection, "data");
  // Ends with a reset instead of a normal close, which reaches the server as a socket error. The
  // health request then shows that the process survived.
  await once(connection.resetAndDestroy(), "close");
  expect((await at.get("/brand/api/health")).status).toBe(200);
});

/**
 * Survives JSON, but has no callable conversion method, so turning it into a string throws a
 * TypeError.
 */
const TRAP = { toString: 1, valueOf: 1 };

test.each([
  ["/api/2fa/account/config", { providerType: TRAP }],
  ["/api/2fa/account/config/submit", { providerType: "SMS", phoneNumber: TRAP }],
  ["/api/plugins/rpc/twoway/:device", { method: "setOutput", params: { index: TRAP } }],
  ["/simulator/approve", { email: TRAP }],
])("%s refuses a value that can't be read as text", async (path, body) => {
  const { id } = at.simulator.world.devices.named("KC8-1001")!.record;
  const { token } = (await at.signIn()).body;
  expect((await at.post(path.replace(":device", id), body, token)).status).toBe(400);
});
