/*
 * Checks the company module's rules without a server: what CompanyApi sends and makes of replies,
 * how failures are worded, who may do what, and how amounts, days and people are shown. A mocked
 * backend records requests or gives a fixed reply, and refusal builds the errors. Other tests call
 * the pure functions directly, several with tables of cases.
 */
import { OrvantaError, timeout } from "@kestrin/client";
import { expect, test, vi } from "vitest";
import { S } from "@/generated/S";
import { KestrinBackendException } from "@/utils/services/brand/KestrinBackendException";
import { FeatureCatalog } from "./access/FeatureCatalog";
import { accessSummary, startingGrant } from "./access/grants";
import { dayLabel } from "./activity/activityWording";
import { CompanyApi } from "./CompanyApi";
import { companyWhy, companyWhyAny, whyActionFailed } from "./companyWhy";
import { describeDays, formatBytes, formatPoints } from "./data/amounts";
import { offeredActions } from "./people/offeredActions";
import { lastSeenLabel, visiblePeople } from "./people/peopleWording";
import { Person } from "./people/Person";
import { findZones } from "./settings/timeZones";

/**
 * All five methods share one mock, so the calls of any method land in a single list in the order
 * they were made. The tests can therefore read everything from get, but they don't check which
 * method was used.
 */
const backendThatSays = (reply?: unknown) => {
  const call = vi.fn<(path: string, body?: unknown) => Promise<unknown>>().mockResolvedValue(reply);
  return { get: call, post: call, put: call, patch: call, delete: call };
};
/**
 * JSON.stringify gives undefined for a missing body, which becomes an empty text here.
 */
const refusal = (status: number, body?: object) =>
  new KestrinBackendException(status, JSON.stringify(body) ?? "");

test("null, a left-out key and no body at all stay apart on the wire", async () => {
  const backend = backendThatSays({ items: [] });
  const invitation = { email: "a@b.cd", firstName: "", lastName: "Roy", sendActivationMail: false };
  await CompanyApi.invite(backend, { ...invitation, role: "member", siteId: undefined });
  await CompanyApi.resendActivation(backend, "a/b c");
  await CompanyApi.saveGrant(backend, "u", new Set(["b", "a"]));
  await CompanyApi.setCompanyRetention(backend, null);
  await CompanyApi.activity(backend, "all");
  await CompanyApi.activity(backend, "people", "x&y");
  // The strict comparison tells an absent key from one set to undefined, so firstName and siteId
  // must really be gone, while false and null must be sent. The resend has no second argument at
  // all. Ids and cursors are percent-encoded, the granted features are sorted, and the "all"
  // filter is not sent as a category.
  expect(backend.get.mock.calls).toStrictEqual([
    ["/api/company/users", { email: "a@b.cd", lastName: "Roy", role: "member", sendActivationMail: false }],
    ["/api/company/users/a%2Fb%20c/activation"],
    ["/api/company/users/u/grant", { features: ["a", "b"] }],
    ["/api/company/data/retention", { days: null }],
    ["/api/company/activity?limit=30"],
    ["/api/company/activity?category=people&cursor=x%26y&limit=30"],
  ]);
});

test("an odd reply gives defaults", async () => {
  const users = [
    7,
    { activated: false },
    { activated: false, suspended: true },
    { enabled: false },
    { enabled: true },
  ];
  // Even the bare 7 yields a person, so five entries in give five out. Suspension wins over a
  // pending invitation, and enabled: false also counts as suspended. A seats object without
  // numbers is read as no seats.
  const company = await CompanyApi.people(backendThatSays({ users, seats: {} }));
  expect(company).toMatchObject({ name: "Your company", canEdit: false, seats: undefined });
  expect(company.users.map((person) => Person.state(person))).toEqual([
    "unknown",
    "invited",
    "suspended",
    "suspended",
    "active",
  ]);
});

test("the catalogue is asked for until it has come once", async () => {
  const backend = backendThatSays({ features: [] });
  // Only the first call fails. The failure must not be kept, so the next call asks again; the one
  // after that must return the very same object, which makes two requests for three calls.
  backend.get.mockRejectedValueOnce(refusal(500));
  await expect(CompanyApi.catalog(backend)).rejects.toThrow("500");
  expect(await CompanyApi.catalog(backend)).toBe(await CompanyApi.catalog(backend));
  expect(backend.get).toHaveBeenCalledTimes(2);
});

// The rows fix which clue wins. Status 401 beats a known code, a sites limit without a number
// counts as 1, and two devices are named before four people. A code whose detail is missing falls
// back: field_long with 403 gets the forbidden sentence. The name 42 is accepted as text, and
// "constructor" must not match an inherited property.
test.each([
  [timeout(), S.cwNetwork],
  [new OrvantaError("No"), S.cmSomethingWrong],
  [refusal(401, { error: "self" }), S.cwSignIn],
  [refusal(402, { error: "limit_reached", details: { limit: 5 } }), S.cwPlanFull(5)],
  [refusal(402, { error: "limit_reached", details: { key: "sites" } }), S.cwPlanFullSites(1)],
  [refusal(402, { error: "limit_reached" }), S.cwPlanFullAny],
  [refusal(409, { error: "site_not_empty", details: { devices: 2, people: 4 } }), S.cwSiteHasDevices(2)],
  [refusal(409, { error: "site_not_empty" }), S.cmSomethingWrong],
  [refusal(403, { error: "field_long" }), S.cwForbidden],
  [refusal(409, { error: "company_name_taken", details: { name: 42 } }), S.cwCompanyNameTaken("42")],
  [refusal(404, { error: "constructor" }), S.cwGone],
  [refusal(502, { error: "upstream_error" }), S.cwCloudDown],
  [refusal(503), S.cmServerProblem],
])("failure %# has its sentence", (error, sentence) => expect(companyWhy(error)).toBe(sentence));

test("a refused action is told in the backend's words, else in ours", () => {
  // The backend's message is preferred; only when a bare code is all there is does the module's
  // own sentence replace it.
  expect(whyActionFailed(refusal(409, { error: "site_name_taken", message: "Taken" }))).toBe("Taken");
  expect(whyActionFailed(refusal(409, { error: "site_name_taken" }))).toBe(S.cwSiteNameTaken);
  expect(whyActionFailed(refusal(404, { error: "not_found" }))).toBe(S.cwGoneAny);
  // This error text is a whole sentence and not a code, so it is shown as it stands.
  expect(whyActionFailed(refusal(409, { error: "Not while it is moved." }))).toBe("Not while it is moved.");
  expect(whyActionFailed(refusal(403))).toBe(S.cmNoAccess);
  // Surrounding spaces are trimmed, but a text that starts with a bracketed status is replaced by
  // the general sentence.
  expect(whyActionFailed(new OrvantaError(" Not now ", { status: 400 }))).toBe("Not now");
  expect(whyActionFailed(new OrvantaError(" [400] x", { status: 400 }))).toBe(S.cmSomethingWrong);
  expect(companyWhyAny(refusal(404))).toBe(S.cwGoneAny);
});

// Order counts, as the actions are joined into one text. The first two rows differ only in
// enabled, which makeOwner needs. A suspended person is offered restore in place of suspend, and
// one who isn't activated can have the invitation resent or cancelled. Nobody gets actions on
// their own row, and for an owner who isn't activated an administrator may only resend.
test.each([
  ["owner", { enabled: true }, "access makeAdmin sites resetPassword suspend resetTwoStep makeOwner remove"],
  ["owner", {}, "access makeAdmin sites resetPassword suspend resetTwoStep remove"],
  ["owner", { role: "company_admin", suspended: true }, "access makeMember restore resetTwoStep remove"],
  ["owner", { activated: false }, "access sites resend cancelInvite"],
  ["owner", { userId: "me" }, ""],
  ["company_admin", { suspended: true }, "access sites restore resetTwoStep remove"],
  ["company_admin", { role: "owner", activated: false }, "resend"],
  ["company_admin", { role: "owner", activated: true }, ""],
  ["member", { enabled: true }, ""],
])("what the %s may do with %j", (role, person, offered) => {
  // The viewer is always "me", which is how the row with the same userId becomes the viewer's own.
  // Everyone except a member is given canEdit here.
  const viewpoint = { me: Person.fromJson({ userId: "me", role }), canEdit: role !== "member", siteCount: 2 };
  expect(offeredActions(Person.fromJson(person), viewpoint).join(" ")).toBe(offered);
});

test("people stand by rank, then by address", () => {
  const admin = "company_admin";
  const people = [
    { email: "a" },
    { email: "b", role: admin },
    { email: "C", role: admin },
    { email: "z", role: "owner" },
  ].map(Person.fromJson);
  // The owner comes first, then both administrators, then the member. Capital C stands before b,
  // so the addresses aren't compared alphabetically regardless of case.
  expect(visiblePeople(people, "all").map(({ email }) => email)).toEqual(["z", "C", "b", "a"]);
  // The admins filter keeps the owner as well, hence three and not two.
  expect(visiblePeople(people, "admins")).toHaveLength(3);
});

test("a grant is named and started within the plan", () => {
  const roles = [
    { id: "basic", features: ["a", "dear"] },
    { id: "own", name: "Cleaner", features: ["a", "b"] },
  ];
  const [catalog, plan] = [FeatureCatalog.fromJson({ features: [], roles }), new Set(["a", "b", "c"])];
  const granted = (...features: string[]) => Person.fromJson({ hasGrant: true, features });
  // "dear" lies outside the plan and is dropped before the comparison, so a and b match the second
  // preset whatever their order.
  expect(accessSummary(granted("b", "a", "dear"), catalog, plan)).toBe("Cleaner");
  expect(accessSummary(granted("a", "b", "c"), catalog, plan)).toBe("Custom: 3 features");
  // Without a grant or features, the person starts from the basic preset, cut from a and dear to
  // a. An existing grant that is empty, as in the next check, stays empty.
  expect(startingGrant(Person.fromJson({}), catalog, plan)).toEqual(new Set(["a"]));
  expect(startingGrant(granted(), catalog, plan)).toEqual(new Set());
});

test("amounts, days and zones", () => {
  // Values below ten in a unit keep one decimal and larger ones none: 150,000 / 1024 is about
  // 146.5 and shows as 146 KB. TB is the largest unit, so 2 ** 51 becomes 2048 TB.
  expect([1023, 1024, 150_000, 2 ** 30, 2 ** 51].map(formatBytes).join()).toBe(
    "1023 B,1.0 KB,146 KB,1.0 GB,2048 TB",
  );
  // The unit and decimals are chosen before rounding, so 9999 gives 10.0k but 10,000 gives 10k,
  // and 999,999 stays at 1000k.
  expect([999, 9999, 10_000, 999_999, 1e6, 12e6].map(formatPoints).join()).toBe(
    "999,10.0k,10k,1000k,1.0M,12M",
  );
  // A negative number means forever. Only whole multiples of 365 are told in years: 730 is 2
  // years, but 366 stays in days.
  expect([-1, 1, 366, 730].map(describeDays).join()).toBe("forever,1 day,366 days,2 years");

  // Local time, five minutes past midnight on 3 January (months count from 0), so even an hour ago
  // falls on the day before.
  const now = new Date(2025, 0, 3, 0, 5).getTime();
  const ago = (hours: number) => now - hours * 3_600_000;
  // Five hours ahead is still the same day. 23 hours ago is 01:05 on 2 January, and 25 hours ago
  // is 23:05 on 1 January, which counts as two days although little more than one has passed.
  expect([0, ago(-5), ago(23), ago(25)].map((at) => lastSeenLabel(at, now))).toEqual([
    undefined,
    "Here today",
    "Here yesterday",
    "Last here 2 days ago",
  ]);
  expect([0, 1, 25, 49].map((hours) => dayLabel(ago(hours), now)).join()).toBe(
    "Today,Yesterday,1 Jan,31 Dec 2024",
  );

  // The zone given as the second argument leads the list.
  expect(findZones("", "Europe/Riga").slice(0, 2)).toEqual(["Europe/Riga", "Asia/Kolkata"]);
});
