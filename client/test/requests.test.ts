/*
 * Checks what happens to a single request between the call and its outcome: sending again,
 * reporting errors and loading, adding the token, reading the reply and giving up in time. Most
 * tests sign in to a shared simulator and then give it trouble rules that spoil chosen paths.
 * Where the reply itself must be malformed or never come, a bare HTTP server takes the simulator's
 * place. Results are read from the returned promise and from what connect has recorded.
 */
import { createServer, type Server, type ServerResponse } from "node:http";
import type { AddressInfo } from "node:net";
import { type RunningSimulator, startSimulator } from "@kestrin/simulator";
import { afterAll, afterEach, beforeAll, expect, test, vi } from "vitest";
import { connect } from "./connect";

let simulator: RunningSimulator;
beforeAll(async () => {
  simulator = await startSimulator();
});
afterAll(() => simulator.stop());
// The tests share one simulator, and a rule without times stays in force until it is cleared. Left
// in place, it would spoil the next test's requests.
afterEach(() => {
  simulator.trouble.clear();
  vi.restoreAllMocks();
});

test("a request turned away for haste is sent again once, when asked for", async () => {
  const { client, signIn, timesSent, errors } = connect(simulator.url);
  await signIn();
  // A fixed random number makes the length of the pause before the second attempt predictable
  // enough for the bound below.
  vi.spyOn(Math, "random").mockReturnValue(0);
  simulator.trouble.requests({ path: "/api/auth/user", status: 429, errorCode: 33, times: 1 });
  const started = Date.now();
  await client.getUserService().getUser({ resendRequest: true });
  expect(Date.now() - started).toBeGreaterThanOrEqual(990);
  expect(timesSent("/api/auth/user")).toBe(2);

  // Without times the rule hits the second attempt too. The call gives up after two, which takes
  // the count from 2 to 4, and the next call, which doesn't ask for resending, adds just one.
  simulator.trouble.requests({ path: "/api/auth/user", status: 429, errorCode: 33 });
  await expect(client.getUserService().getUser({ resendRequest: true })).rejects.toMatchObject({
    errorCode: "tooManyRequests",
  });
  expect(timesSent("/api/auth/user")).toBe(4);
  await expect(client.getUserService().getUser()).rejects.toMatchObject({ status: 429 });
  expect(timesSent("/api/auth/user")).toBe(5);
  // The app may hear of the error after the promise has rejected, so the check is repeated until
  // it holds.
  await vi.waitFor(() => expect(errors).toHaveLength(1));
});

test("the app hears of failures unless the request asks for silence", async () => {
  const { client, signIn, errors, told } = connect(simulator.url);
  await signIn();
  simulator.trouble.requests({ path: "/api/auth/user", status: 500, message: "Out of order" });
  await expect(client.getUserService().getUser({ ignoreErrors: true })).rejects.toThrow("Out of order");
  // Used here for its short wait, so that an error reported late would be in the list before it is
  // checked.
  await told();
  expect(errors).toEqual([]);
  await expect(client.getUserService().getUser()).rejects.toThrow("Out of order");
  await told();
  expect(errors).toMatchObject([{ message: "Out of order", errorCode: "general", status: 500 }]);
});

test("a save that the server answers with nothing has worked", async () => {
  const { client, signIn } = connect(simulator.url);
  await signIn();
  const user = { ...(await client.getUserService().getUser()), firstName: "Asha" };
  // A reply with status 204 has no body. Saving then hands back the user it was given, and
  // acknowledging resolves to undefined.
  for (const path of ["/api/user", "/api/alarm/1/ack"])
    simulator.trouble.requests({ path, method: "POST", status: 204 });
  expect(await client.getUserService().saveUser(user)).toEqual(user);
  expect(await client.getAlarmService().ackAlarm("1")).toBeUndefined();
});

test("only ordinary calls show as loading, and only calls that need it carry the token", async () => {
  const { client, signIn, told, sent } = connect(simulator.url);
  await signIn();
  await told();
  // Emptied in place, because the recording fetch keeps pushing into this same array.
  sent.length = 0;
  await client.getUserService().getUser({ ignoreLoading: true });
  // The outcome doesn't matter here, just the recorded token and the loading events, so a failure
  // is swallowed.
  await client.post("/api/plugins/rpc/twoway/none", { body: {} }).catch(() => {});
  expect(await told()).toEqual([]);
  await client.getMobileService().getLoginMobileInfo({ pkgName: "com.kestrin.app", platform: "ANDROID" });
  expect(await told()).toEqual(["load started", "load finished"]);
  await client.get("/elsewhere").catch(() => {});
  expect(await told()).toEqual([]);
  const bearer = `Bearer ${client.getAccessToken()}`;
  // In the order of the calls: the user and the remote command carry the token, while the
  // information for the login page and the path outside /api go without.
  expect(sent.map(({ token }) => token)).toEqual([bearer, bearer, undefined, undefined]);
});

test("a phone without network is told so", async () => {
  const gone = await startSimulator();
  const { client, items, signIn, errors, told } = connect(gone.url);
  await signIn();
  // Stopped after the sign-in, so that the client has tokens but nobody answers at the address any
  // more.
  await gone.stop();
  const unreachable = { message: "Unable to connect", errorCode: "general", status: undefined };
  await expect(client.getUserService().getUser()).rejects.toMatchObject(unreachable);
  await told();
  expect(errors).toMatchObject([unreachable]);

  const restarted = connect(gone.url, items);
  await expect(restarted.client.init()).rejects.toMatchObject(unreachable);
  // A start that fails for want of a network must leave the stored token alone, or the user would
  // have to sign in again once the network is back.
  expect(items.get("jwt_token")).toBe(client.getAccessToken());
});

// Each case writes a raw reply to a request for the user. The redirect has to surface as a 302,
// which shows that the client doesn't go on to the other server.
test.each<[string, (reply: ServerResponse) => void, object]>([
  [
    "a page of HTML",
    (reply) => reply.setHeader("Content-Type", "text/html").end("<!doctype html><p>Please sign in"),
    { errorCode: "general", status: undefined },
  ],
  [
    "half of the JSON",
    (reply) => reply.setHeader("Content-Type", "application/json").end('{"email": "demo@kes'),
    { message: "The server's reply can't be read", errorCode: "general" },
  ],
  [
    "a reply that breaks off",
    (reply) => {
      // Promises 100 bytes but sends 9. The short delay before the connection is cut lets the head
      // arrive first, so the failure strikes while the body is being read.
      reply.writeHead(200, { "Content-Length": 100 }).write('{"email":');
      setTimeout(() => reply.destroy(), 10);
    },
    { message: "Unable to connect", errorCode: "general" },
  ],
  ["a missing field", (reply) => reply.end('{"authority": "TENANT_ADMIN"}'), { name: "FormatError" }],
  [
    "a mistyped field",
    (reply) => reply.end('{"authority": "TENANT_ADMIN", "email": 5}'),
    { name: "FormatError" },
  ],
  ["nothing", (reply) => reply.end(), { name: "FormatError" }],
  [
    "a redirect to another server",
    (reply) => reply.writeHead(302, { Location: simulator.url }).end(),
    { message: "302: Found", errorCode: "general", status: 302 },
  ],
])("%s in place of the user is a failure", async (_, answer, expected) => {
  const server: Server = createServer((_request, reply) => answer(reply));
  // Port 0 lets the system choose a free port, which is read back from the server's address once
  // it listens.
  await new Promise<void>((opened) => server.listen(0, "127.0.0.1", opened));
  const { client } = connect(`http://127.0.0.1:${(server.address() as AddressInfo).port}`);
  // The bare server can't sign anyone in, so a valid token is borrowed from the simulator and set
  // directly, without a refresh token.
  const { token } = await connect(simulator.url).signIn();
  await client.setUserFromJwtToken(token, undefined, false);
  await expect(client.getUserService().getUser()).rejects.toMatchObject(expected);
  server.close();
});

test("the time for an answer begins when a request may go", async () => {
  let letGo!: () => void;
  const held = new Promise<void>((resolve) => (letGo = resolve));
  const { client, signIn } = connect(simulator.url, undefined, (send) => held.then(send));
  await signIn();
  const config = { answerWithin: 300 };
  const deleted = client.delete("/api/notification/none", { config }).catch((error: Error) => error.name);
  // 400 ms is more than the limit of 300. Were the time counted from the call, it would be used up
  // before the request is let go.
  await new Promise((resolve) => setTimeout(resolve, 400));
  letGo();
  expect(await deleted).toBe("OrvantaError");
  // Now the delay is on the server's side, after sending, so 1000 ms against a limit of 300 does
  // end in a timeout.
  simulator.trouble.requests({ path: "/api/auth/user", delay: 1000 });
  await expect(client.get("/api/auth/user", { config })).rejects.toThrow("in time");
});

test("what nobody waits for any more is called off: a command would be done minutes later", async () => {
  let callOff!: () => void;
  const isCalledOff = new Promise<void>((resolve) => (callOff = resolve));
  // This server never answers. The reply's close event fires when the client drops the connection,
  // which is how the test sees the cancellation.
  const server = createServer((_request, reply) => reply.on("close", callOff));
  await new Promise<void>((opened) => server.listen(0, "127.0.0.1", opened));
  const { client } = connect(`http://127.0.0.1:${(server.address() as AddressInfo).port}`);
  const sent = client.post("/api/noauth/none", { config: { answerWithin: 100 } });
  await expect(sent).rejects.toThrow("in time");
  // Rejecting the promise alone isn't enough: if the client left the request running, this would
  // wait until the test times out.
  await isCalledOff;
  server.close();
});
