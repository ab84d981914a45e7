/*
 * Supplies the dashboard grid with its cards and with what taps on them do. The loaded list and
 * the person's stored choices are joined into cards; opening a card and the menu's jobs go through
 * one `perform`, so that `isBusy` can find them by ids such as "copy 7". Modules that only taps
 * need are imported on the first use or shortly after cards appear. Opening shares the refs
 * `wanted` and `stamp` with the unmount cleanup, which drops an open that is still pending and
 * records one that has already navigated.
 */
import { useQueryClient } from "@tanstack/react-query";
import { useEffect, useMemo, useRef } from "react";
import { showSnack } from "@/config/themes";
import { useServices } from "@/core/context/services";
import type { Load } from "@/core/data/Load";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { useViewer } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { loadAhead } from "@/utils/loadAhead";
import * as read from "@/utils/read";
import { sayWhy } from "@/utils/services/failure/whyNotDone";
import { DashboardCustomizationService, useDashboardChoices } from "../choices/DashboardCustomizationService";
import { cardsOf, tagsOf, type Card } from "../cards";
import { dashboardsKey, fetchAllDashboards } from "../dashboardPaging";
import type { GridContext, Job } from "../GridContext";
import { ListedDashboard } from "../ListedDashboard";

export type Grid = ReturnType<typeof useGrid>;

const copy = {
  name: "dashboards",
  read: (stored: unknown) => read.records(stored, ListedDashboard.fromStored),
  atOnce: true,
};

// Loaded on demand: the grid is the first screen, and only taps need these.
const opening = () => import("../open/dashboardPath");
const menu = () => import("../menu/dashboardMenu");
const notLoaded = () => void showSnack(S.dshFailed);

/** These jobs cover the card with a spinner. A pin shows at once instead. */
const shownBusy = ["open", "copy", "export", "share", "delete"];

export const useGrid = () => {
  const services = useServices();
  const queries = useQueryClient();
  const viewer = useViewer();
  const choices = useDashboardChoices();
  const dashboards = useLoad<readonly ListedDashboard[]>({
    key: [...dashboardsKey, "all"],
    load: ({ client }) => fetchAllDashboards(client),
    copy,
    freshFor: 60_000,
  });
  const action = useAction<Job, string | void>({
    // A job without `confirm` gives undefined here, which `??` turns into true, so it runs without
    // a question.
    confirm: async (job) => job.confirm?.() ?? true,
    atOnce: (job) => job.atOnce?.(),
    run: (job) => job.run(),
    done: (sentence) => sentence || undefined,
    failed: (error, job) => sayWhy(error, job.failed),
  });
  const perform = (job: Job) => void action.run(job);

  // Waits for the names and pins: without them, cards would then change places under the finger.
  const isWaiting = choices.data === undefined && choices.error === undefined;
  // Undefined until the list is there and the choices have either arrived or failed. After a
  // failure the cards are built from an empty record, so the grid still appears, only without
  // names and pins.
  const data = useMemo(
    () => (dashboards.data && !isWaiting ? cardsOf(dashboards.data, choices.data ?? {}) : undefined),
    [dashboards.data, choices.data, isWaiting],
  );
  const cards: Load<Card[]> = {
    ...dashboards,
    data,
    // The offline copy is about to show.
    error: dashboards.data && isWaiting ? undefined : dashboards.error,
    async reload() {
      // A failed import resolves to undefined, so that it can't make the whole reload fail.
      const forgetting = import("../open/opensAsDesign").then(
        ({ forgetWhatOpensAsDesign }) => forgetWhatOpensAsDesign(queries),
        () => undefined,
      );
      await Promise.all([dashboards.reload(), choices.reload(), forgetting]);
    },
  };

  // A boolean as the dependency: the effect runs when cards first appear, not each time the array
  // is rebuilt.
  const hasCards = data !== undefined;
  useEffect(() => {
    if (hasCards) loadAhead(opening);
  }, [hasCards]);

  // The last tap. Finding out how a dashboard opens takes a moment, in which people may tap another or leave.
  const wanted = useRef<string>(undefined);
  // Runs after the grid has closed: rendering its new order would delay the dashboard.
  const stamp = useRef<() => Promise<void>>(undefined);
  useEffect(
    () => () => {
      // An open whose path is still being worked out then fails the check in `run`, so nobody is
      // taken to a dashboard after leaving the grid.
      wanted.current = undefined;
      void stamp.current?.();
    },
    [],
  );
  const open = ({ dashboard, choice }: Card) => {
    const { id } = dashboard;
    const needs = { ...services, queries };
    const run = async () => {
      const path = await (await opening()).dashboardPath(needs, dashboard, choice);
      // With a tap on A and then on B, `wanted` holds B by the time A's path arrives, so A's run
      // ends here without navigating.
      if (wanted.current !== id) return;
      // Set before navigating, because the cleanup that calls it may run as soon as the grid is
      // replaced.
      stamp.current = () => DashboardCustomizationService.stampOpened(needs, id);
      navigateTo(path);
    };
    wanted.current = id;
    perform({ id: `open ${id}`, run, failed: () => S.dbgLoadOneFailed });
  };

  // Built at the tap, so that jobs and sheets get the data of the current render. Without cards
  // the known tags come from an empty list.
  const context = (): GridContext => {
    const knownTags = tagsOf(data ?? []);
    return { ...services, queries, viewer, dashboards, choices, knownTags, perform, open };
  };
  const isAsking = useRef(false);
  const ask = (question: (module: Awaited<ReturnType<typeof menu>>) => Promise<unknown>) => {
    // A ref rather than state, so that a second tap counts as a repeat even before a render. It is
    // ignored until the import and the question have both settled.
    if (isAsking.current) return;
    isAsking.current = true;
    void menu()
      .then(question, notLoaded)
      .finally(() => (isAsking.current = false));
  };
  return {
    cards,
    choices,
    open,
    isBusy: (id: string) => shownBusy.some((job) => action.isBusy(`${job} ${id}`)),
    showMenu: (card: Card) => ask(({ showDashboardMenu }) => showDashboardMenu(context(), card)),
    create: () => ask(({ createDashboard }) => createDashboard(context())),
  };
};
