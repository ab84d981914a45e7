/*
 * Creates, reads, publishes and deletes dashboards, and holds small helpers for their links, file
 * names and error texts. Creation goes through the brand backend, while the other calls go to the
 * platform's client. `createOnce` wraps `create` and remembers unanswered attempts by title, so
 * that a retry can continue from the earlier one.
 */
import { OrvantaError, type Dashboard } from "@kestrin/client";
import { settings } from "@/config/settings";
import type { Services } from "@/core/context/services";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { sameJson } from "@/utils/sameJson";
import { perStay } from "@/utils/services/account/perStay";
import { planFull, whyNotDone } from "@/utils/services/failure/whyNotDone";
import type { Tried } from "@/widgets/form/Save";
import { saveNew } from "@/widgets/form/saveNew";
import { FetchDashboardsUseCase } from "./dashboardPaging";
import type { ListedDashboard } from "./ListedDashboard";

type Platform = Pick<Services, "client">;
type Brand = Pick<Services, "backend">;

/**
 * The smallest configuration with a root state: its `main` layout has 24 columns and no widgets.
 */
const blank = (title: string) => {
  const main = { widgets: {}, gridSettings: { backgroundColor: "#eeeeee", columns: 24, margin: 10 } };
  return {
    description: "",
    widgets: {},
    states: { default: { name: title, root: true, layouts: { main } } },
  };
};

/**
 * Gives one page of at most 20, latest first. Callers that look for a dashboard just made pass its
 * title to narrow the search.
 */
const newest = async ({ client }: Platform, textSearch = "") => {
  const sortOrder = { property: "createdTime", direction: "DESC" } as const;
  return (await FetchDashboardsUseCase(client, { pageSize: 20, page: 0, textSearch, sortOrder })).items;
};

/**
 * Turns a null reply into a 404 error, so callers handle a missing dashboard like any other failed
 * request.
 */
const found = (dashboard: Dashboard | null) => {
  if (!dashboard) throw new OrvantaError("The dashboard is not there any more", { status: 404 });
  return dashboard;
};

/** The ids of dashboards that were just created blank, until their designer closes. */
export const newDashboards = new Set<string>();

interface Made {
  readonly name: string;
  readonly configuration: unknown;
}

/** Unanswered attempts to create a dashboard, by title. */
const triesOf = perStay(() => new Map<string, Tried<Made>>());

/** @public */
export const DashboardApi = {
  newest,
  get: async ({ client }: Platform, id: string) => found(await client.getDashboardService().getDashboard(id)),

  /** Through the brand backend, which counts it against the plan. Gives the id. */
  async create(
    context: Brand & Platform,
    title: string,
    configuration: unknown = blank(title),
  ): Promise<string> {
    const { dashboard } = read.object(
      await context.backend.post("/api/dashboards", { title, configuration }),
    );
    // If the reply has no id, the dashboard is looked up by its title. The title is trimmed for
    // this, so " Pump " finds "Pump", and with equal names the latest one wins.
    const id =
      read.text(read.object(read.object(dashboard)["id"])["id"]) ??
      (await newest(context, title)).find(({ name }) => name === title.trim())?.id;
    if (id === undefined) throw new Error("The dashboard was made but no id came back.");
    return id;
  },

  /** The same without a form: creates only one, however often people retry. */
  async createOnce(context: Brand & Platform, name: string, configuration: unknown = blank(name)) {
    const tries = triesOf(context);
    const save = saveNew(
      ({ name, configuration }: Made, context: Brand & Platform) =>
        DashboardApi.create(context, name, configuration),
      {
        list: () => newest(context, name),
        answerFor: (added) => String(added["id"]),
      },
    );
    // Called without a try, it forgets the title, so the map holds only attempts that are still
    // open.
    const onTry = (tried: Tried<Made> | undefined) => (tried ? tries.set(name, tried) : tries.delete(name));
    // Compared by content, because the default configuration is a new object at each call and
    // would never be identical to the one sent before.
    const last = tries.get(name);
    // With another configuration it is another dashboard.
    const tried = sameJson(last?.sent[0]?.configuration, configuration) ? last : undefined;
    const id = await save({ name, configuration }, context, { tried, onTry });
    // Skipped when `save` throws, so a remembered attempt is still there for the next call with
    // this name.
    tries.delete(name);
    return id;
  },

  delete: ({ client }: Platform, id: string) => client.getDashboardService().deleteDashboard(id),

  async setPublic({ client }: Platform, id: string, isPublic: boolean) {
    const dashboards = client.getDashboardService();
    // The method is picked by name but called on the service itself, so `this` stays bound.
    const changed = await dashboards[isPublic ? "makeDashboardPublic" : "makeDashboardPrivate"](id);
    // An empty reply doesn't tell whether the dashboard still exists.
    found(changed ?? (await dashboards.getDashboard(id)));
  },
};

/**
 * True for what `blank` makes until a widget is added at the top level or a "kestrin" entry
 * appears.
 */
export const isBlank = ({ configuration }: Pick<Dashboard, "configuration">) =>
  configuration["kestrin"] === undefined && Object.keys(read.object(configuration["widgets"])).length === 0;

/**
 * The address is inserted by a function because `$` has a special meaning in a replacement string;
 * the encoded ids can't contain one. Slashes at the end of the address are dropped.
 */
export const publicLink = ({ client }: Platform, { id, publicId = "" }: ListedDashboard) =>
  settings.publicDashboardUrl
    .replace("{server}", () => client.serverAddress.replace(/\/+$/, ""))
    .replace("{id}", encodeURIComponent(id))
    .replace("{publicId}", encodeURIComponent(publicId));

/** @public The file name for an exported dashboard. */
export const exportFileName = (title: string) =>
  `${title.replace(/[^\w -]+/g, "").trim() || "dashboard"}.json`;

/** The sentence for a failed change of a dashboard. */
export const whyNotChanged = (error: unknown, fallback = S.dshFailed) =>
  whyNotDone(error, fallback, {
    quota_exceeded: planFull(S.dshPlanFull, fallback),
    forbidden: S.dshForbidden,
    gone: S.cwGoneAny,
  });
