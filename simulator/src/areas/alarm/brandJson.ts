import { type Owned, sees } from "../../entities";
import type { Ground } from "../../ground";
import { accountOf, type People } from "../people/people";
import type { Alarm } from "./alarm";

export const siteOf = ({ company }: People, { customerId }: Owned) =>
  company.sites.find(({ id }) => id === customerId) ?? null;

/** Those who can work on an alarm, as the brand backend names them. */
export const staffFor = (people: People, alarm: Alarm) =>
  [...people.users.values()]
    .filter((user) => !user.suspended && sees(user, alarm))
    .map((user) => ({ user, name: people.nameOf(accountOf(user)) ?? user.email }));

/** An alarm as the brand backend tells of it. */
export const rowJson = ({ people }: Ground, alarm: Alarm) => {
  const { id, name, label } = alarm.originator;
  const assignee = people.users.get(alarm.assigneeId);
  return {
    id: alarm.id,
    type: alarm.type,
    severity: alarm.severity,
    acknowledged: alarm.ackTs !== null,
    cleared: alarm.clearTs !== null,
    createdTime: alarm.createdTime,
    startTs: alarm.createdTime,
    clearTs: alarm.clearTs,
    device: { id, name, label },
    site: siteOf(people, alarm),
    assignee: assignee ? { id: assignee.id, name: people.nameOf(accountOf(assignee)) } : null,
    shelved: alarm.clearTs === null ? alarm.shelf : null,
    details: alarm.details,
  };
};
