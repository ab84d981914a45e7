import type { Context, Hono } from "hono";
import type { WebSocket } from "ws";
import { isRecord } from "./json";
import type { Outbox } from "./outbox";

/** The simulator's time. Tests advance it, and timers follow. Everything here uses it instead of `Date`. */
export interface Clock {
  readonly now: () => number;
  /** Moves time on and runs, in order, every timer that falls due on the way. */
  readonly advance: (milliseconds: number) => void;
  /** How far `advance` has still to go, for timers that may then run less often. 0 at any other time. */
  readonly jumpLeft: () => number;
  readonly after: (milliseconds: number, run: () => void) => () => void;
  readonly every: (milliseconds: number, run: () => void) => () => void;
}

/** Repeatable chance: the same seed gives the same world. */
export interface Random {
  /** From 0 up to, but not including, 1. */
  readonly next: () => number;
  readonly between: (low: number, high: number) => number;
  readonly pick: <T>(items: readonly T[]) => T;
  readonly uuid: () => string;
}

export type Authority = "SYS_ADMIN" | "TENANT_ADMIN" | "CUSTOMER_USER";

/** The sender of a request, from its token. */
export interface Account {
  readonly userId: string;
  readonly tenantId: string;
  readonly customerId: string;
  readonly email: string;
  readonly authority: Authority;
}

/** A refusal in the server's own form: `{status, message, errorCode, timestamp}`. */
export class Refusal extends Error {
  override name = "Refusal";
  readonly status: number;
  readonly errorCode: number;
  constructor(status: number, errorCode: number, message: string) {
    super(message);
    this.status = status;
    this.errorCode = errorCode;
  }
}

/** A refusal that the brand backend names, as `{error, details}`: the app finds its sentence by the code. */
export class BrandRefusal extends Refusal {
  readonly code: string;
  readonly details: unknown;
  constructor(status: number, code: string, details?: unknown) {
    super(status, 2, code);
    this.code = code;
    this.details = details;
  }
}

export const badRequest = (message: string) => new Refusal(400, 31, message);
export const notFound = (message = "Requested item wasn't found!") => new Refusal(404, 32, message);
export const forbidden = (message = "You don't have permission to perform this operation!") =>
  new Refusal(403, 20, message);

/** An object with a `toString` of its own can't be turned into a text or a number, as routes do with members. */
function withoutTraps(name: string, value: unknown) {
  if (name === "toString") throw new SyntaxError("A member is named toString");
  return value;
}

/** The JSON object in a request's body, or a 400 refusal. */
export async function bodyOf(request: Context): Promise<Record<string, unknown>> {
  const body = await request.req
    .text()
    .then((text): unknown => JSON.parse(text, withoutTraps))
    .catch(() => undefined);
  if (!isRecord(body)) throw badRequest("Required request body is missing or malformed!");
  return body;
}

/**
 * What the first areas build on. An area is a function that gets everything so far, registers its routes, and returns
 * its own part for later areas and for tests.
 */
export interface Simulator {
  readonly clock: Clock;
  readonly random: Random;
  /** The platform server. */
  readonly http: Hono;
  /** The brand backend, served under "/brand". */
  readonly brand: Hono;
  /** Controls for tests and people, served under "/simulator" without a token. */
  readonly controls: Hono;
  readonly outbox: Outbox;
  /** This server's own address, for links. */
  readonly origin: () => string;
  /** The signed-in caller of a platform or brand request, or a 401 refusal. */
  readonly caller: (request: Context) => Account;
  /** The same for a bare token, as the websocket's first frame carries it. */
  readonly callerOfToken: (token: string) => Account;
  /** False while a test has this device fall silent: it takes no command and reports nothing. */
  readonly deviceAnswers: (deviceId: string) => boolean;
  /** Accepts websocket connections to a path. */
  readonly onSocket: (path: string, accept: (socket: WebSocket) => void) => void;
}
