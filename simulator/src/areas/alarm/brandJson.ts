/*
 * Turns alarms into the JSON that the brand routes answer with, and finds the people who may deal
 * with one. The routes and the escalations share `staffFor`, so a change to its filter affects
 * both who can be picked and who is notified.
 */
import { type Owned, sees } from "../../entities";
import type { Ground } from "../../ground";
import { accountOf, type People } from "../people/people";
import type { Alarm } from "./alarm";

/**
 * Null if the customer is not one of the company's sites.
 */
export const siteOf = ({ company }: People, { customerId }: Owned) =>
  company.sites.find(({ id }) => id === customerId) ?? null;

/** People who can work on an alarm, with their names in the brand backend. */
export const staffFor = (people: People, alarm: Alarm) =>
  [...people.users.values()]
    .filter((user) => !user.suspended && sees(user, alarm))
    .map((user) => ({ user, name: people.nameOf(accountOf(user)) ?? user.email }));

/** An alarm in the brand backend's form. */
export const rowJson = ({ people }: Ground, alarm: Alarm) => {
  const { id, name, label } = alarm.originator;
  // Without an assignee, or with one who is no longer among the users, the row has `assignee:
  // null`.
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
