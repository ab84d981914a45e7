/*
 * Adds the brand backend's routes for creating and saving dashboards, on top of the shared
 * dashboard store. Creating checks the entitlement, then the content, then the quota. Saving
 * checks the right to edit, finds the stored dashboard and compares versions before it writes. The
 * version is the time of the newest revision inside the configuration, so a save that carries a
 * new revision also changes what the next save must name as its base.
 */
import { bodyOf, BrandRefusal, forbidden } from "../../area";
import type { Dashboard, Dashboards } from "./dashboards";
import { contentOf } from "./routes";
import { isAdministrator } from "../../entities";
import type { Ground } from "../../ground";
import type { User } from "../people/people";

/** When the stored version was saved. The app stores this in the dashboard itself. */
const savedAt = ({ configuration }: Dashboard) => {
  // The first revision in the list counts as the newest. Without a list or a numeric time the
  // result is 0, so the first save of such a dashboard must send base 0.
  const { kestrinRevisions: kept } = configuration;
  const newest = Array.isArray(kept) ? (kept[0] as { ts?: unknown } | null) : null;
  return typeof newest?.ts === "number" ? Math.trunc(newest.ts) : 0;
};

/** Here people without administrator rights make and save dashboards too. */
export function brandRoutes({ brand, caller, people, plan, entitlements }: Ground, dashboards: Dashboards) {
  // A dashboard counts towards the first customer it was assigned to, however many share it.
  const quota = plan.quota(
    "dashboards",
    50,
    (isOwn) =>
      [...dashboards.all.values()].filter(({ assigned: [customerId = ""] }) => isOwn({ customerId })).length,
  );
  // A right that isn't set counts as granted; one that is set to anything but true refuses.
  const may = (user: User, right: "edit" | "rename") =>
    isAdministrator(user) || (people.rightsOf(user)?.dash?.[right] ?? true) === true;

  brand.post("/api/dashboards", async (request) => {
    const account = entitlements.demand(caller(request), "dash.create");
    const { title, configuration } = contentOf(await bodyOf(request));
    quota.demandRoom(account);
    return request.json({ dashboard: dashboards.json(dashboards.create(account, { title, configuration })) });
  });

  // Saving needs the version that the editor started from, so that nobody's work is overwritten unseen.
  brand.put("/api/dashboards/:id", async (request) => {
    const account = caller(request);
    const user = people.userOf(account);
    if (!may(user, "edit")) throw forbidden();
    const stored = dashboards.get(account, request.req.param("id"));
    const body = await bodyOf(request);
    const { title, configuration } = contentOf(body);
    // The comparison is strict, so a missing base is refused too. The refusal carries the stored
    // configuration and who saved it, which lets the editor show what changed.
    if (body.base !== savedAt(stored)) {
      const details = { configuration: stored.configuration, by: stored.savedBy, savedAt: savedAt(stored) };
      throw new BrandRefusal(409, "dashboard_changed", details);
    }
    // Keeping the title needs the right to edit alone; a different title needs the right to rename
    // as well.
    if (title !== stored.title && !may(user, "rename")) throw forbidden();
    const saved = dashboards.update(account, stored.id, { title, configuration });
    return request.json({ dashboard: dashboards.json(saved) });
  });
}
