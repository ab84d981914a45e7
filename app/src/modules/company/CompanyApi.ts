/*
 * Sends the company's requests and turns replies into the models of the subfolders: people and
 * access, activity, stored data, sites and settings. Each method takes the backend as its first
 * argument. Snapshots such as people, data and sites are read through `read.objectOrFail`, replies
 * to actions through `read.object`, and simple changes hand back the backend's promise as it is.
 * Two things are shared between calls: the cache of catalogues and the queue for the two-factor
 * rule.
 */
import { createTurns } from "@kestrin/client";
import { nextTask } from "@/utils/nextTask";
import * as read from "@/utils/read";
import { path, withQuery } from "@/utils/requests";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { FeatureCatalog } from "./access/FeatureCatalog";
import { ActivityItem } from "./activity/ActivityItem";
import { DataJob, type Deletion } from "./data/DataJob";
import { DataOverview } from "./data/DataOverview";
import { CompanySnapshot, InviteResult, type GivenRole, type Invitation } from "./people/Person";
import { CompanyProfile, CompanySecurity } from "./settings/CompanyProfile";
import { SiteDashboard, SitesView } from "./sites/Site";

/**
 * Anything with these five methods will do. The object itself is also the key of `catalogs`, so a
 * new wrapper around the same backend would load the catalogue again.
 */
type Backend = Pick<KestrinBackend, "get" | "post" | "put" | "patch" | "delete">;

export const companyKeys = {
  people: ["company", "people"],
  catalog: ["company", "catalog"],
  // The category is part of the key, so the items of one filter don't show up under another.
  activity: (category: string) => ["company", "activity", category],
  data: ["company", "data"],
  sites: ["company", "sites"],
  siteDashboards: ["company", "siteDashboards"],
  profile: ["company", "profile"],
  security: ["company", "security"],
} as const;

/** The catalogue is the same for everybody, so it outlives a sign-out. */
const catalogs = new WeakMap<Backend, FeatureCatalog>();

/**
 * Measuring and both deletions post to this one address and differ only in `job`.
 */
const startJob = async (backend: Backend, job: object) =>
  DataJob.fromJson(read.object(await backend.post("/api/company/data/jobs", job)));

/**
 * What both deletions have in common. `confirm` goes out without outer blanks and isn't checked
 * here.
 */
const wholeRange = ({ includeAlarms, includeHistory, confirm }: Deletion) => ({
  range: "all",
  includeAlarms,
  includeHistory,
  confirm: confirm.trim(),
});

/** People may turn it back before the first answer: the last wish has to arrive last. */
const inTurn = createTurns();

/** @public */
export const CompanyApi = {
  // People and their access
  people: async (backend: Backend) =>
    CompanySnapshot.fromJson(read.objectOrFail(await backend.get("/api/company/users"))),

  async invite(backend: Backend, { role, sendActivationMail, siteId, ...typed }: Invitation) {
    // The names on the left follow the order of the array, so change both together.
    const [email, firstName, lastName] = [typed.email, typed.firstName, typed.lastName].map(read.trimmed);
    // Spreading an empty text adds nothing, so a blank name is left out of the body instead of
    // being sent empty. The site below works the same way, while `email` is sent in any case.
    const names = { ...(firstName && { firstName }), ...(lastName && { lastName }) };
    const body = { email, ...names, role, sendActivationMail, ...(siteId && { siteId }) };
    return InviteResult.fromJson(read.object(await backend.post("/api/company/users", body)));
  },

  // `path` encodes the id, so `a/b` becomes `a%2Fb` and can't change the address. A plain template
  // string would let the slash through.
  setRole: (backend: Backend, userId: string, role: GivenRole) =>
    backend.patch(path`/api/company/users/${userId}/role`, { role }),

  remove: (backend: Backend, userId: string) => backend.delete(path`/api/company/users/${userId}`),

  transferOwnership: (backend: Backend, toUserId: string) =>
    backend.post("/api/company/ownership", { toUserId }),

  /** Whether there was anything to reset. */
  resetTwoFactor: async (backend: Backend, userId: string) =>
    read.object(await backend.post(path`/api/company/users/${userId}/two-factor/reset`, {}))["reset"] !==
    false,

  setEnabled: (backend: Backend, userId: string, enabled: boolean) =>
    backend.patch(path`/api/company/users/${userId}/enabled`, { enabled }),

  /** For somebody who has an account already, the link sets a new password. */
  resendActivation: async (backend: Backend, userId: string) =>
    InviteResult.fromJson(read.object(await backend.post(path`/api/company/users/${userId}/activation`))),

  cancelInvitation: (backend: Backend, userId: string) =>
    backend.delete(path`/api/company/users/${userId}/invitation`),

  // Sends the full list, not a difference: include the sites that the person keeps.
  setPersonSites: (backend: Backend, userId: string, siteIds: readonly string[]) =>
    backend.put(path`/api/company/users/${userId}/sites`, { siteIds }),

  /** Gives the keys that the backend did not keep. */
  async saveGrant(backend: Backend, userId: string, features: ReadonlySet<string>) {
    // JSON has no sets, and would turn one into `{}`. Sorting gives equal sets the same body,
    // whatever order the features were ticked in.
    const body = { features: [...features].toSorted() };
    return read.texts(
      read.object(await backend.put(path`/api/company/users/${userId}/grant`, body))["dropped"],
    );
  },

  async catalog(backend: Backend) {
    // Asks the server only if this backend has no catalogue yet. A failure throws before anything
    // is stored, so the next call tries again.
    const catalog =
      catalogs.get(backend) ??
      FeatureCatalog.fromJson(read.objectOrFail(await backend.get("/api/entitlements/catalog")));
    catalogs.set(backend, catalog);
    return catalog;
  },

  // Activity
  async activity(backend: Backend, category: string, cursor?: string) {
    // `all` means no filter, so it isn't sent as a category.
    const query = { category: category === "all" ? undefined : category, cursor, limit: 30 };
    const reply = await backend.get(withQuery("/api/company/activity", query));
    // The second argument of `fromJson` below joins cursor and index: the third item after cursor
    // `x` gets `x 2`. The index alone would repeat on each page.
    const items = read.listIn(reply, "items").map(read.object);
    return {
      items: items.map((item, index) => ActivityItem.fromJson(item, `${cursor ?? ""} ${index}`)),
      next: read.text(read.object(reply)["nextCursor"]),
    };
  },

  // Stored data
  async data(backend: Backend) {
    const reply = await backend.get("/api/company/data");
    // Yields first: parsing thousands of devices is enough work for one task.
    await nextTask();
    return DataOverview.fromJson(read.objectOrFail(reply));
  },

  measure: (backend: Backend) => startJob(backend, { kind: "measure" }),

  /** -1 is forever, null the plan's default. */
  setCompanyRetention: (backend: Backend, days: number | null) =>
    backend.put("/api/company/data/retention", { days }),

  /** -1 is forever, null the same as the company. */
  setDeviceRetention: (backend: Backend, deviceId: string, days: number | null) =>
    backend.put(path`/api/company/data/devices/${deviceId}/retention`, { days }),

  /** How much a deletion would remove, of one device or of all. */
  previewDeletion: (backend: Backend, deviceId?: string) =>
    backend.post("/api/company/data/preview", { ...(deviceId && { deviceId }), range: "all" }),

  deleteDeviceData: (backend: Backend, deviceId: string, deletion: Deletion) =>
    startJob(backend, { kind: "delete_device", deviceId, ...wholeRange(deletion) }),

  // Names no device: `kind` alone tells this from the deletion of a single one.
  deleteAllData: (backend: Backend, deletion: Deletion) =>
    startJob(backend, { kind: "delete_all", ...wholeRange(deletion) }),

  // Gives the job as the reply describes it, so callers can put it in place of the one they hold.
  cancelJob: async (backend: Backend, id: string) =>
    DataJob.fromJson(read.object(await backend.post(path`/api/company/data/jobs/${id}/cancel`, {}))),

  // Sites
  sites: async (backend: Backend) =>
    SitesView.fromJson(read.objectOrFail(await backend.get("/api/company/sites"))),

  createSite: (backend: Backend, name: string) => backend.post("/api/company/sites", { name }),

  renameSite: (backend: Backend, siteId: string, name: string) =>
    backend.patch(path`/api/company/sites/${siteId}`, { name }),

  deleteSite: (backend: Backend, siteId: string) => backend.delete(path`/api/company/sites/${siteId}`),

  moveDevice: (backend: Backend, deviceId: string, toSiteId: string) =>
    backend.post("/api/company/sites/devices/move", { deviceId, toSiteId }),

  async siteDashboards(backend: Backend) {
    const reply = await backend.get("/api/company/sites/dashboards");
    // Passed bare to `map`, `fromJson` gets the index as its second argument and is called without
    // its class as receiver.
    return read.listIn(reply, "dashboards").map(read.object).map(SiteDashboard.fromJson);
  },

  shareDashboard: (backend: Backend, dashboardId: string, siteIds: readonly string[]) =>
    backend.put(path`/api/company/sites/dashboards/${dashboardId}`, { siteIds }),

  // Settings
  security: async (backend: Backend) =>
    CompanySecurity.fromJson(read.objectOrFail(await backend.get("/api/company/security"))),

  // Takes a function, not a promise, because the request must not start before its turn.
  setRequire2fa: (backend: Backend, require2fa: boolean) =>
    inTurn(() => backend.put("/api/company/security", { require2fa })),

  async profile(backend: Backend) {
    const reply = read.objectOrFail(await backend.get("/api/company/profile"));
    // Called only for its failure: a reply without a `profile` object is rejected before
    // `fromJson` sees it.
    read.objectOrFail(reply["profile"]);
    return CompanyProfile.fromJson(reply);
  },

  /** Sends only what has changed. An empty text clears a value. */
  saveProfile(backend: Backend, edited: CompanyProfile["values"], stored: Partial<CompanyProfile["values"]>) {
    // Compares after trimming, so `" Oak "` over a stored `"Oak"` is no change. A key that
    // `stored` lacks counts as changed even when its text is empty, and is then sent as null.
    const changed = Object.entries(edited)
      .map(([key, text]) => [key, text.trim()] as const)
      .filter(([key, text]) => text !== stored[key as keyof typeof stored]);
    // With nothing changed this is `{}`, and the request is sent all the same.
    const body = Object.fromEntries(changed.map(([key, text]) => [key, text || null]));
    return backend.put("/api/company/profile", body);
  },
};
