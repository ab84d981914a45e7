import type { JsonObject } from "@kestrin/client";
import { useState } from "react";
import { ksConfirm, showSnack } from "@/config/themes";
import { whileBusy } from "@/config/themes/overlay/whileBusy";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { knock } from "@/platform/haptics";
import type { MySecurity } from "@/utils/services/brand/AccountSecurity";
import { mayBeDone } from "@/utils/services/failure/failureOf";
import { forgetKey, keyUnderWay } from "@/utils/services/storage/keyUnderWay";
import { SaveCalledOff } from "@/widgets/form/SaveCalledOff";
import { backupCodesOffered, SecurityApi } from "./SecurityApi";
import { loadSecurity, unsavedCodes } from "./unsavedCodes";
import { twoStepWhy } from "./twoStepWhy";

/** The key and the codes are secrets: they exist only during their step, and in no cache. See `keyUnderWay`. */
type Step =
  | { readonly name: "status" }
  | { readonly name: "scan"; readonly config: JsonObject; readonly problem?: string }
  | { readonly name: "codes"; readonly codes: readonly string[] };

const status: Step = { name: "status" };
const year = 365 * 24 * 60 * 60_000;

export type TwoStep = ReturnType<typeof useTwoStep>;

/** The forced page has a cache of its own: an answer from before the company required it would close the page. */
export const useTwoStep = (forced = false) => {
  const services = useServices();
  const { backend, unfinished } = services;
  const security = useLoad({
    key: ["security", "me", forced],
    load: () => loadSecurity(services),
    forget: true,
  });
  const [step, setStep] = useState<Step>(status);

  const finish = () => {
    void unfinished.done(unsavedCodes).then(security.reload, console.error);
    showSnack(S.tfIsOn);
    setStep(status);
  };
  /**
   * The problem, or undefined. Asks the server after a failure: people who wrongly believe that it is off may lock
   * themselves out.
   */
  const problemOf = async (change: Promise<unknown>, isSo: (now: MySecurity) => boolean) => {
    try {
      await change;
      return undefined;
    } catch (error) {
      const now = await SecurityApi.me(backend).catch(() => undefined);
      if (now && isSo(now)) return undefined;
      return !now && mayBeDone(error) ? S.cmMaybeDone : twoStepWhy(error);
    }
  };
  const newCodes = async () => {
    const wereUnsaved = await unfinished.left(unsavedCodes).catch(() => undefined);
    // Stores that there are unsaved codes, in case the app ends before people write them down. The codes themselves are
    // never stored.
    await unfinished.keep(unsavedCodes, true, year).catch(console.error);
    try {
      setStep({ name: "codes", codes: await SecurityApi.backupCodes(backend) });
    } catch (error) {
      // Without an answer there may be new codes that nobody has seen.
      if (!mayBeDone(error) && !wereUnsaved) await unfinished.done(unsavedCodes).catch(console.error);
      showSnack(mayBeDone(error) ? S.tfCodesLost : twoStepWhy(error));
      throw new SaveCalledOff();
    } finally {
      void security.reload();
    }
  };

  const confirm = async ({ config, code }: { config: JsonObject; code: string }) => {
    setStep({ name: "scan", config });
    const problem = /^\d{6}$/.test(code)
      ? await problemOf(SecurityApi.confirm(backend, config, code), ({ enabled }) => enabled)
      : S.tfEnterCode;
    if (problem) {
      setStep({ name: "scan", config, problem });
      throw new SaveCalledOff();
    }
    forgetKey(unfinished, "backend");
    knock();
    // Loaded again, because the methods on offer may depend on what is set up. If that fails, the confirmation still
    // counts.
    const now = await SecurityApi.me(backend).catch(() => security.data);
    security.showAtOnce((known) => ({ ...known, ...now, enabled: true })).confirm();
    if (!now || !backupCodesOffered(now)) return finish();
    await newCodes().catch(() => setStep(status));
  };

  const start = async () => {
    const config = await keyUnderWay(unfinished, "backend", () => SecurityApi.startAuthenticator(backend));
    setStep({ name: "scan", config });
  };

  const turnOff = async () => {
    const question = { title: S.tfOffTitle, message: S.tfOffBody, confirmLabel: S.tfTurnOff, danger: true };
    if (!(await ksConfirm(question))) return;
    const problem = await whileBusy(() => problemOf(SecurityApi.turnOff(backend), ({ enabled }) => !enabled));
    showSnack(problem ?? S.tfIsOff);
    if (problem) return;
    // Shown even if the state can't be loaded again.
    security.showAtOnce((known) => ({ ...known, enabled: false })).confirm();
    void security.reload();
  };

  const starting = useAction({ run: start, failed: twoStepWhy });
  const confirming = useAction({ run: confirm, failed: twoStepWhy });
  const renewing = useAction({ run: newCodes, failed: twoStepWhy });
  return {
    security,
    step,
    busy: starting.isBusy() || confirming.isBusy() || renewing.isBusy(),
    finish,
    start: () => void starting.run(),
    confirm: (config: JsonObject, code: string) => void confirming.run({ config, code }),
    cancel: () => {
      forgetKey(unfinished, "backend");
      setStep(status);
    },
    newCodes: () => void renewing.run(),
    turnOff: () => void turnOff(),
  };
};
