/*
 * Provides two pages for two-step sign-in: the ordinary one, and one that people must get through
 * if their company requires it. Both take their state and actions from `useTwoStep`, and
 * `CurrentStep` picks the view by the name of the step. The forced page also watches whether it is
 * still needed, and otherwise reports that and reloads what was refused before.
 */
import { useQueryClient } from "@tanstack/react-query";
import { useEffect, useEffectEvent } from "react";
import { KsButton } from "@/config/themes";
import { useLogin, useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import type { MySecurity } from "@/utils/services/brand/AccountSecurity";
import { KsPage } from "@/widgets/page/KsPage";
import { CodesView } from "./CodesView";
import { ScanView } from "./ScanView";
import { StatusView } from "./StatusView";
import styles from "./twoStep.module.css";
import { twoStepWhy } from "./twoStepWhy";
import { useTwoStep, type TwoStep } from "./useTwoStep";

/** Turns two-step sign-in on and off, and makes backup codes. */
export const TwoFactorPage = () => {
  const twoStep = useTwoStep();
  return (
    <KsPage title={S.tfTitle} subtitle={S.tfSubtitle} load={twoStep.security} why={twoStepWhy}>
      {(security) => <CurrentStep twoStep={twoStep} security={security} />}
    </KsPage>
  );
};

/** For companies that require it. People can only set it up or sign out. */
export const ForcedTwoFactorPage = ({ onDone }: { onDone: () => void }) => {
  const services = useServices();
  const queries = useQueryClient();
  const twoStep = useTwoStep(true);

  // The session may end, the set-up may be done elsewhere, or the company may not require it any more.
  const isSignedIn = useLogin((state) => state.userLoaded);
  // Until the security has loaded, it counts as required and not enabled, so that the page doesn't
  // leave too early.
  const { enabled, required } = twoStep.security.data ?? { required: true };
  // Any step but the status keeps the page open. With new codes on screen, two-step sign-in may
  // already be enabled, and leaving at that point would take the codes away before people have
  // saved them.
  const isNeeded = isSignedIn && (twoStep.step.name !== "status" || (required && !enabled));
  // As an effect event it sees the latest `onDone`, though the effect below depends on `isNeeded`
  // alone and doesn't run again for each new callback.
  const leave = useEffectEvent(() => {
    onDone();
    // All earlier requests were refused.
    void queries.invalidateQueries();
    void services.entitlements.load();
  });
  useEffect(() => {
    if (!isNeeded) leave();
  }, [isNeeded]);
  return (
    <KsPage
      title={S.tfTitle}
      subtitle={S.tfRequired}
      showBack={false}
      load={twoStep.security}
      why={twoStepWhy}
      top={<div className={styles.start} tabIndex={-1} data-autofocus />}
      actions={
        <KsButton look="text" className={styles.signOut} onClick={() => void services.login.signOut()}>
          {S.tfSignOut}
        </KsButton>
      }
    >
      {(security) => <CurrentStep forced twoStep={twoStep} security={security} />}
    </KsPage>
  );
};

const CurrentStep = (props: { twoStep: TwoStep; security: MySecurity; forced?: boolean }) => {
  const { step, busy, confirm, cancel, finish } = props.twoStep;
  if (step.name === "status") return <StatusView {...props} />;
  if (step.name === "codes") return <CodesView codes={step.codes} onSaved={finish} />;
  // Only the scan is left here. Its config goes back with the code, as the server wants it
  // unchanged.
  return (
    <ScanView
      config={step.config}
      problem={step.problem}
      busy={busy}
      onCode={(code) => confirm(step.config, code)}
      onCancel={cancel}
    />
  );
};
