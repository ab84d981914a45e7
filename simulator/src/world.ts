/*
 * Builds one complete simulated world from a seed: clock, faults, routes, outbox and socket
 * handlers. The ground receives these shared parts, the features are built on it, and the controls
 * are added to the result. The returned object also carries the clock, faults and sockets, which
 * the server needs to answer requests.
 */
import type { WebSocket } from "ws";
import { createClock } from "./clock";
import { worldControls } from "./control";
import { addFeatures } from "./features";
import { createGround, type GroundOptions } from "./ground";
import { createOutbox } from "./outbox";
import { createRandom } from "./random";
import { createRoutes } from "./routes";
import { createTrouble } from "./trouble";

interface WorldOptions extends GroundOptions {
  seed: number;
  origin: () => string;
  reset: (seed?: number) => void;
}

export type World = ReturnType<typeof createWorld>;

/** Creates everything that answers requests, in its initial state. */
export function createWorld({ seed, origin, reset, ...options }: WorldOptions) {
  const clock = createClock();
  const trouble = createTrouble();
  const sockets = new Map<string, (socket: WebSocket) => void>();

  const ground = createGround(
    {
      clock,
      random: createRandom(seed),
      http: createRoutes(),
      brand: createRoutes(),
      controls: createRoutes(),
      outbox: createOutbox(clock),
      origin,
      deviceAnswers: trouble.deviceAnswers,
      // Fills the same map that is returned below, so handlers can be added at any time; a second
      // one for a path replaces the first.
      onSocket: (path, accept) => void sockets.set(path, accept),
    },
    options,
  );
  const world = addFeatures(ground);
  worldControls(world, trouble, reset);
  // Last, because it copies the routes that exist by now.
  world.http.route("/brand", world.brand).route("/simulator", world.controls);
  return { ...world, clock, trouble, sockets };
}
