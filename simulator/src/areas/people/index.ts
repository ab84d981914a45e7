import type { Simulator } from "../../area";
import type { Passwords } from "../auth/passwords";
import type { Sessions } from "../auth/sessions";
import type { People } from "./people";
import { usersArea } from "./users";
import { userSettingsArea } from "./userSettings";

/** What the platform stores about each user, and what their apps store there. */
export function accountsArea(
  world: Simulator & { people: People; sessions: Sessions; passwords: Passwords },
) {
  usersArea(world, world.people, world.sessions, world.passwords);
  return { userSettings: userSettingsArea(world) };
}
