/*
 * Supplies the data page's actions: measuring, stopping jobs, choosing retention periods and
 * opening the deletion sheet. A change of period runs in a fixed order: pick, stop if nothing
 * changed, confirm where readings may be lost, then send. Each action reads the overview given at
 * the last render, and the returned functions don't hand back a promise, so callers can't wait for
 * them.
 */
import DeleteIcon from "~icons/material-symbols/delete-forever-outline-rounded";
import HistoryIcon from "~icons/material-symbols/history-rounded";
import { ksConfirmLoss, showActionSheet } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { pickOne } from "@/widgets/pick/PickSheet";
import { CompanyApi, companyKeys } from "../CompanyApi";
import { useChange } from "../useChange";
import { describeDays, FOREVER } from "./amounts";
import type { DataJob } from "./DataJob";
import { DataOverview, EffectiveRetention, type DataDevice } from "./DataOverview";
import { keepLabel, shownName } from "./dataWording";
import { showDeleteSheet } from "./DeleteSheet";

interface Question {
  title: string;
  /** The label for the inherited period. */
  inherited: string;
  /**
   * Undefined if the inherited period applies at present.
   */
  current: number | undefined;
}

/** Null for the inherited period; undefined if nothing is to change. */
const pickDays = async (overview: DataOverview, { title, inherited, current }: Question) => {
  // The ids are the periods as text: "null" for the inherited one, "-1" for forever, "90" for 90
  // days. This keeps the inherited choice apart from forever.
  const choices = [null, ...DataOverview.choices(overview)].map((days) => ({
    id: String(days),
    name: days === null ? inherited : keepLabel(days),
    days,
  }));
  const chosen = String(current ?? null);
  const picked = await pickOne({ title, choices, chosen });
  // Picking the current choice again counts as no change, so no request is sent. Callers must test
  // for undefined and not for a falsy value, because null is a real answer.
  return picked?.id === chosen ? undefined : picked?.days;
};

const confirmPeriod = (period: string, message: string) =>
  ksConfirmLoss(S.cdKeepTitle(period), message, S.wtSave);

/** What an administrator does on the data page. */
export const useDataActions = (overview: DataOverview) => {
  const { backend } = useServices();
  const change = useChange(companyKeys.data);

  const pickForCompany = async () => {
    const { cap, companyDays } = overview;
    const inherited = cap === FOREVER ? S.cdPlanDefault : S.cdPlanDefaultN(describeDays(cap));
    const days = await pickDays(overview, { title: S.cdCompanyTitle, inherited, current: companyDays });
    if (days === undefined) return;
    // For null this says "forever", but that text goes unused, since the confirmation below is
    // skipped for null.
    const period = describeDays(days ?? FOREVER);
    // Each limited period is confirmed here, even one longer than before. The plan's default and
    // forever are not.
    if (days !== null && days !== FOREVER && !(await confirmPeriod(period, S.cdKeepMsg(period)))) return;
    await change("company", () => CompanyApi.setCompanyRetention(backend, days), S.cdSaved);
  };

  const pickForDevice = async (device: DataDevice) => {
    const days = await pickDays(overview, {
      title: S.cdKeepDevice(shownName(device)),
      inherited: S.cdSameAsCompany(describeDays(overview.effective.days)),
      current: device.days,
    });
    if (days === undefined) return;
    // The inherited choice is resolved to the company's effective period, so that both sides of
    // the comparison are days or FOREVER. From 365 to 90 days asks first, from 90 to 365 doesn't.
    // FOREVER is -1 and needs its own tests: 90 < -1 would miss a loss, and -1 < 90 would report
    // one that doesn't happen.
    const [next, now] = [days ?? overview.effective.days, device.effective.days];
    // A shorter period deletes all older readings.
    const deletes = next !== FOREVER && (now === FOREVER || next < now);
    const period = describeDays(next);
    if (deletes && !(await confirmPeriod(period, S.cdKeepDeviceMsg(period)))) return;
    // Sends days and not next, so an inherited choice goes out as null and not as the company's
    // present number.
    await change(
      device.deviceId,
      () => CompanyApi.setDeviceRetention(backend, device.deviceId, days),
      S.cdSaved,
    );
  };

  return {
    measure: () => void change("measure", () => CompanyApi.measure(backend), S.cdMeasuring),
    stop: ({ id }: DataJob) => void change(id, () => CompanyApi.cancelJob(backend, id), S.cmStopping),
    pickForCompany: () => void pickForCompany(),
    deleteAll: () => showDeleteSheet(overview.name),
    // Takes the device as an argument, so one function can serve all the rows.
    openDevice: (device: DataDevice) =>
      void showActionSheet({
        title: shownName(device),
        actions: [
          {
            label: S.cdHowLongDevice,
            detail: EffectiveRetention.sentence(device.effective),
            icon: HistoryIcon,
            onSelect: () => void pickForDevice(device),
          },
          {
            label: S.cdDeleteIts,
            detail: S.cdDeviceStays,
            icon: DeleteIcon,
            danger: true,
            onSelect: () => showDeleteSheet(overview.name, device),
          },
        ],
      }),
  };
};
