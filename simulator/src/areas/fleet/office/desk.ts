/*
 * Bundles the world's services, the trackers, the plans and one logbook into the desk that the
 * office's routes work with. It also resolves who is calling and which vehicle is meant, and the
 * small helpers below check or convert single values.
 */
import type { Context } from "hono";
import { badRequest } from "../../../area";
import type { Ground } from "../../../ground";
import { demandDeviceRight } from "../../device/directory/deviceRights";
import type { Plans } from "../plans";
import type { Trackers } from "../trackers";
import { createLogbook } from "./logbook";

export type Desk = ReturnType<typeof createDesk>;

/** What all routes of the fleet's office share. */
export function createDesk(world: Ground, trackers: Trackers, plans: Plans) {
  const { brand, caller, clock, random } = world;
  return {
    brand,
    caller,
    clock,
    random,
    trackers,
    plans,
    logbook: createLogbook(clock, plans),
    /** The caller of a request that changes something, or a 403 refusal. */
    writer: (request: Context) => {
      const account = caller(request);
      demandDeviceRight(world, account, "control");
      return account;
    },
    /** The vehicle that the query names. */
    asked: (request: Context) => trackers.get(caller(request), request.req.query("deviceId") ?? ""),
  };
}

/**
 * Rejects text made of blanks, but returns accepted text untrimmed.
 */
export function filledIn(value: unknown): string {
  if (typeof value !== "string" || !value.trim()) throw badRequest("A name is required");
  return value;
}

/**
 * Converts nothing: the text "5" gives undefined, just like a missing value.
 */
export const numberIn = (value: unknown) => (typeof value === "number" ? value : undefined);

/**
 * Throws a RangeError if the time is not a valid date.
 */
export const iso = (time: number) => new Date(time).toISOString();
