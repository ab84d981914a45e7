/*
 * Checks that bad input can't stop the server and that faults set on purpose do what they say.
 * Faults are set either through the control route, as an outside caller would, or directly on the
 * simulator's trouble object, which the server consults for requests and frames. The simulator is
 * reset before each test, so a fault left over in one doesn't reach the next.
 */
import { connect } from "node:net";
import { describe, expect, test } from "vitest";
import { WebSocket } from "ws";
import { simulatorForTests } from "./testing";

const world = simulatorForTests();
const { get, post, signIn } = world;
const policy = "/api/noauth/userPasswordPolicy";

describe("malformed requests", () => {
  test.each(["{", "null", "[]", '""', "{}", ""])("a sign-in with the body %j is refused", async (body) => {
    expect(await post("/api/auth/login", body)).toMatchObject({
      status: 400,
      body: { status: 400, message: expect.any(String), errorCode: 31, timestamp: expect.any(String) },
    });
  });

  test("raw nonsense and unknown paths leave the server running", async () => {
    for (const text of ["nonsense\r\n\r\n", "GET /%E0%A4%A HTTP/1.1\r\nhost: <>\r\n\r\n"])
      await new Promise((ended) => {
        // Reading and discarding the reply with `resume` matters: with unread data the socket
        // wouldn't reach its end, and "close" might never come.
        connect(world.simulator.port, "127.0.0.1").on("close", ended).resume().end(text);
      });
    expect(await get("/api/no/such/thing")).toMatchObject({
      status: 404,
      body: { status: 404, errorCode: 32 },
    });
    const { body: pair } = await signIn();
    // Under "/brand/" the error is a word, not a number as in the platform's form.
    expect((await get("/brand/api/no/such/thing", pair.token)).body).toMatchObject({ error: "not_found" });
  });

  test("a query can't write outside its own reply", async () => {
    const { body: pair } = await signIn();
    const query = {
      entityFilter: { type: "entityType", entityType: "DEVICE" },
      pageLink: { pageSize: 1, page: 0 },
      entityFields: [],
      latestValues: [{ type: "__proto__", key: "planted" }],
    };
    expect(await post("/api/entitiesQuery/find", query, pair.token)).toMatchObject({ status: 400 });
    // The simulator shares this process, so a key written to the common object prototype would
    // show up on a fresh object here.
    expect({}).not.toHaveProperty("planted");
  });

  test("trouble with an impossible status is refused, not left to strike the server", async () => {
    // Node throws for a status above 999 when the head is written, so this must fail when it is
    // set, not when it strikes.
    expect((await post("/simulator/trouble", { requests: { status: 9999 } })).status).toBe(400);
    expect((await get(policy)).status).toBe(200);
  });
});

describe("trouble on request", () => {
  test("strikes the path it is meant for, as often as asked", async () => {
    await post("/simulator/trouble", { requests: { path: "/api/noauth", status: 503, times: 2 } });
    // The sign-in path doesn't begin with "/api/noauth", so it passes and uses up neither of the
    // two strikes.
    expect((await signIn()).status).toBe(200);
    expect([await get(policy), await get(policy), await get(policy)].map(({ status }) => status)).toEqual([
      503, 503, 200,
    ]);
  });

  test("can delay, break off, and answer with a page", async () => {
    const { trouble, url } = world.simulator;
    trouble.requests({ times: 1, delay: 100 });
    const start = performance.now();
    await get(policy);
    // Slightly less than the delay of 100, to leave room for timer rounding.
    expect(performance.now() - start).toBeGreaterThan(95);

    trouble.requests({ times: 1, drop: true });
    await expect(fetch(url + policy)).rejects.toThrow("fetch failed");
    // Without `times` this fault stays until `clear`. The page is fetched directly because `get`
    // would try to parse it as JSON.
    trouble.requests({ html: true });
    expect((await fetch(url + policy)).headers.get("content-type")).toContain("text/html");
    trouble.clear();
    expect((await get(policy)).status).toBe(200);
  });

  test("repeats, halves and swallows frames, and drops sockets", async () => {
    const { simulator } = world;
    const received: string[] = [];
    // A separate socket, because the messages of the areas would disturb this test.
    let say: (text: string) => void = () => {};
    // The server wraps `send` before it hands the socket over, so whatever `say` sends passes
    // through the current frame fault.
    simulator.world.sockets.set("/echo", (socket) => {
      say = (text) => socket.send(text);
      socket.send("hello");
    });
    const socket = new WebSocket(`${simulator.url.replace("http", "ws")}/echo`);
    socket.on("message", (frame: Buffer) => received.push(frame.toString()));
    // The greeting also proves that `say` has been replaced before its first use.
    await expect.poll(() => received).toEqual(["hello"]);
    // The fault is read at the moment of each send, so switching between sends needs no waiting.
    simulator.trouble.frames("repeated");
    say("twice");
    simulator.trouble.frames("half");
    say("halved");
    simulator.trouble.frames("silent");
    say("lost");
    simulator.trouble.frames(undefined);
    say("end");
    // "halved" has six letters, so three arrive. Frames keep their order, so "end" directly after
    // "hal" proves that "lost" was never sent.
    await expect.poll(() => received).toEqual(["hello", "twice", "twice", "hal", "end"]);
    simulator.trouble.dropSockets();
    await expect.poll(() => socket.readyState).toBe(WebSocket.CLOSED);
  });
});
