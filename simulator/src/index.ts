import type { Context } from "hono";
import { Refusal, type Simulator } from "./area";
import { people } from "./areas/people";
import { createClock } from "./clock";
import { createRandom } from "./random";
import { createDoor, createRoutes } from "./server";
import { createTokens, type Lifetimes } from "./tokens";
import { createTrouble } from "./trouble";

export { ACCOUNTS, DEMO_PASSWORD } from "./areas/people";

export interface Options {
  /** 0 takes any free port. */
  port?: number;
  /** The same seed gives the same world. */
  seed?: number;
  /** How long tokens live, in seconds. */
  lifetimes?: Partial<Lifetimes>;
}

const tokenOf = ({ req }: Context) => {
  const token = req.header("X-Authorization")?.replace(/^Bearer /, "") ?? req.header("X-OV-Token");
  if (!token) throw new Refusal(401, 10, "Authentication failed");
  return token;
};

/** The areas of the world, each after those it needs. A new area gets its line here. */
function createWorld(simulator: Simulator, tokens: ReturnType<typeof createTokens>) {
  const everyone = people(simulator, tokens);
  return { people: everyone };
}

/** Starts the platform server, the brand backend and the demo company behind one port. */
export async function startSimulator({ port = 0, seed = 1, lifetimes }: Options = {}) {
  const clock = createClock();
  const trouble = createTrouble();
  const tokens = createTokens(clock, { access: 9000, refresh: 604_800, secondFactor: 1800, ...lifetimes });
  const http = createRoutes();
  const brand = createRoutes();
  const door = createDoor(http, trouble);
  const world = createWorld(
    {
      clock,
      random: createRandom(seed),
      http,
      brand,
      caller: (request) => tokens.callerOfToken(tokenOf(request)),
      callerOfToken: tokens.callerOfToken,
      deviceAnswers: trouble.deviceAnswers,
      onSocket: door.onSocket,
    },
    tokens,
  );
  http.route("/brand", brand);
  const openPort = await door.open(port);
  return {
    url: `http://localhost:${openPort}`,
    port: openPort,
    clock,
    trouble,
    world,
    async stop() {
      clock.stop();
      await door.close();
    },
  };
}
