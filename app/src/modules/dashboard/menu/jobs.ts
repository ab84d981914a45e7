/*
 * Describes what can be done with one dashboard as jobs, made from the context and a card. A
 * factory only puts the parts together: an id, the work, the words for a failure and, where
 * needed, a question or an immediate change; nothing happens until the job is performed. The first
 * word of an id is what the grid looks for when it covers busy cards, so both places must use the
 * same words. Duplicating, publishing and deleting pass through `reloadAfter`, which has the list
 * fetched again whatever the outcome.
 */
import { ksConfirm, ksConfirmLoss } from "@/config/themes";
import { S } from "@/generated/S";
import { forgetDesign } from "@/modules/app_view/design/useAppDesign";
import { shareFile } from "@/platform/files/shareFile";
import { DashboardCustomization } from "../choices/DashboardCustomization";
import { DashboardCustomizationService } from "../choices/DashboardCustomizationService";
import { DashboardApi, exportFileName, whyNotChanged } from "../DashboardApi";
import { dashboardsKey } from "../dashboardPaging";
import type { Card } from "../cards";
import type { GridContext, Job } from "../GridContext";

type Make = (context: GridContext, card: Card) => Job;

/** Also after a failure: without an answer, the change may have been carried out. */
export const reloadAfter = <T>({ queries }: GridContext, change: Promise<T>): Promise<T> =>
  change.finally(() => void queries.invalidateQueries({ queryKey: dashboardsKey }));

export const pinning: Make = (context, { dashboard: { id }, choice }) => {
  // The direction is fixed by the card the job was made from, so the immediate display and the
  // save agree: a pinned card gives false in both.
  const change = () => ({ pinned: !choice.pinned });
  return {
    // Each way has its own, so that people can take back a pin that is still being saved.
    id: `${choice.pinned ? "unpin" : "pin"} ${id}`,
    atOnce: () => context.choices.showAtOnce((stored) => DashboardCustomization.changed(stored, id, change)),
    run: () => DashboardCustomizationService.change(context, id, change),
    failed: choice.pinned ? S.dshFailed : S.dshPinFailed,
  };
};

export const duplicating: Make = (context, { dashboard: { id }, name }) => ({
  id: `copy ${id}`,
  async run() {
    // The copy is named after the title fetched here, not after the person's own name for the
    // dashboard, which appears only in the message.
    const { title, configuration } = await DashboardApi.get(context, id);
    await reloadAfter(context, DashboardApi.createOnce(context, S.dbgCopyName(title), configuration));
    return S.dbgDuplicated(name);
  },
  failed: whyNotChanged,
});

export const exporting: Make = (context, { dashboard: { id } }) => ({
  id: `export ${id}`,
  confirm: () => ksConfirm({ title: S.dshExport, message: S.dshExportAsk, confirmLabel: S.dbgExport }),
  async run() {
    const { title, configuration } = await DashboardApi.get(context, id);
    // Only these two fields go into the file, indented by one space.
    const text = JSON.stringify({ title, configuration }, undefined, 1);
    await shareFile({ name: exportFileName(title), type: "application/json", text }, title);
  },
  failed: whyNotChanged,
});

export const publishing: Make = (context, { dashboard: { id, publicId }, name }) => {
  // The state to reach, not the present one: a dashboard without a public id is private now, so
  // this is true.
  const isPublic = publicId === undefined;
  const question = { title: S.dbgMakePublic, message: S.dshPublicAsk(name), confirmLabel: S.dbgMakePublic };
  return {
    id: `share ${id}`,
    // Only making it public asks; the way back gives true at once.
    confirm: async () => !isPublic || ksConfirm(question),
    async run() {
      await reloadAfter(context, DashboardApi.setPublic(context, id, isPublic));
      return isPublic ? S.dshNowPublic : S.dshNowPrivate;
    },
    failed: whyNotChanged,
  };
};

export const deleting: Make = (context, { dashboard: { id, sites }, name }) => ({
  id: `delete ${id}`,
  // With sites A and B the question gains a paragraph that names "A, B"; with one site or none it
  // stays short.
  confirm: () =>
    ksConfirmLoss(
      S.dbgDeleteTitle,
      S.dbgDeleteMsg(name) + (sites.length > 1 ? `\n\n${S.dbgDeleteShared(sites.join(", "))}` : ""),
    ),
  async run() {
    // A failed deletion leaves the function here, so the card, the design and the person's choices
    // stay.
    await reloadAfter(context, DashboardApi.delete(context, id));
    // Takes the card away without waiting for the list to be fetched again.
    context.dashboards.showAtOnce((all) => all.filter((one) => one.id !== id)).confirm();
    // Neither clean-up is awaited, so they don't hold back the message.
    void forgetDesign(context, context.queries, id);
    void DashboardCustomizationService.forget(context, id);
    return S.dbgDeleted(name);
  },
  failed: whyNotChanged,
});
