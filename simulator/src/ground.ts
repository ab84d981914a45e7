/*
 * Builds the base that the features rely on: people, sessions, accounts, the company, devices and
 * notifications. People and sessions come first, because the functions that find a request's
 * caller need them and the remaining areas receive those functions as part of the world.
 */
import type { Simulator } from "./area";
import { activityArea } from "./areas/activity";
import { auditLogArea } from "./areas/audit_log";
import { authArea } from "./areas/auth";
import { sessionsArea } from "./areas/auth/sessions";
import { tokenOf } from "./areas/auth/tokens";
import { companyArea } from "./areas/company";
import { type Crowd, devicesArea } from "./areas/device/devices";
import { notificationsArea } from "./areas/notification/notifications";
import { accountsArea } from "./areas/people";
import { peopleArea } from "./areas/people/people";
import { grow } from "./grow";

export interface GroundOptions {
  /** Shared with the app, which signs its requests to other sign-in providers with it. */
  readonly oauthSecret: string;
  readonly crowd?: Crowd;
}

/** What every feature can build on. */
export type Ground = ReturnType<typeof createGround>;

/**
 * `bare` lacks the two caller functions because they can only be made once the sessions exist.
 */
export function createGround(bare: Omit<Simulator, "caller" | "callerOfToken">, options: GroundOptions) {
  const people = peopleArea(bare);
  const sessions = sessionsArea(bare, people);
  const simulator: Simulator = {
    ...bare,
    caller: (request) => sessions.callerOfToken(tokenOf(request)),
    callerOfToken: sessions.callerOfToken,
  };
  // The spread makes a new object, so the areas extend that one and leave `bare` as it was.
  return grow({ ...simulator, people, sessions })
    .add(auditLogArea)
    .add((world) => authArea(world, options.oauthSecret))
    .add(accountsArea)
    .add(companyArea)
    .add((world) => devicesArea(world, options.crowd))
    .add(activityArea)
    .add(notificationsArea).world;
}
