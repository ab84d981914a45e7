import type { Simulator } from "../../area";
import type { People } from "../people/people";
import { createAudit } from "./audit";
import { createChangeLog } from "./changeLog";

/** The platform's audit log and the brand backend's change log. */
export function auditLogArea(world: Simulator & { people: People }) {
  return { audit: createAudit(world), changeLog: createChangeLog(world) };
}
