import type { User } from "@kestrin/client";
import { ACCOUNTS } from "@kestrin/simulator";
import { expect, test } from "vitest";
import type { Viewer } from "@/core/navigation/access";
import { connectEntries } from "@/modules/services_hub/connectEntries";
import { serviceEntries } from "@/modules/services_hub/serviceEntries";
import { moreGroups } from "@/modules/shell/moreEntries";
import { pages } from "./pages";

const viewerWith = (kestrinPermissions: unknown, authority = "CUSTOMER_USER") => ({
  user: { authority, additionalInfo: { kestrinPermissions } } as unknown as User,
  entitlement: undefined,
});

const offeredTo = (viewer: Viewer) =>
  [
    ...moreGroups.flatMap(({ entries }) =>
      entries.filter(({ isFor }) => isFor?.(viewer) ?? true).map(({ opens }) => opens),
    ),
    ...serviceEntries(viewer.user).map(({ path }) => path),
    ...connectEntries(viewer).map(({ path }) => path),
  ].filter((opens) => typeof opens === "string");

const isOpenTo = (viewer: Viewer, path: string) => {
  const { isFor } = pages[path as keyof typeof pages];
  return isFor?.(viewer) ?? true;
};

const admin = viewerWith(undefined, "TENANT_ADMIN");
const demo = viewerWith(ACCOUNTS.demo.rights);
/** One hub leaves them out; the smart hub and the navigation bar offer them to everybody. */
const offeredElsewhere = ["/automations", "/deviceList"];
const everything = new Set([admin, demo].flatMap(offeredTo));

/** An administrator can grant any right without the others. */
const withOneRight = Object.entries(ACCOUNTS.demo.rights).flatMap(([group, rights]) =>
  Object.keys(rights).map((right): [string, Viewer] => [
    `somebody with ${group}.${right}`,
    viewerWith({ [group]: { [right]: true } }),
  ]),
);

test.each([
  ...withOneRight,
  ["an administrator", admin],
  ["somebody with every right", demo],
  ["a reader", viewerWith(ACCOUNTS.viewer.rights)],
  ["somebody without a plan", viewerWith(undefined)],
])("what the menus offer %s opens, and what they hide is closed", (_, viewer) => {
  const offered = new Set([...offeredTo(viewer), ...offeredElsewhere]);
  const differs = [...everything].filter((path) => isOpenTo(viewer, path) !== offered.has(path));
  expect(differs).toEqual([]);
});
