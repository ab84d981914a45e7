/*
 * Offers the store if a newer version is known, and otherwise a row that checks for one. What is
 * known comes from the shared update state, while the progress of a check is kept here. A check
 * that finds a release therefore switches the row by changing that state, not through its own
 * result.
 */
import { useState } from "react";
import { useStore } from "zustand";
import UpdateIcon from "~icons/material-symbols/system-update-rounded";
import { Ks, KsButton, KsRow, KsSpinner } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";

/** Checks for a newer version, and offers a known one even if people have postponed it. */
export function UpdateRow({ onUpdate }: { onUpdate: () => void }) {
  const { update } = useServices();
  const { need, release } = useStore(update.state);
  const [step, setStep] = useState<"checking" | "latest" | "failed">();
  const check = async () => {
    // A second tap during a check is ignored, so two checks started here can't overlap.
    if (step === "checking") return;
    setStep("checking");
    // The result tells whether the check worked, not whether the app is the latest. "latest" is
    // seen only if the shared state still knows no newer release, because the other row is
    // returned first.
    setStep((await update.check({ force: true })) ? "latest" : "failed");
  };

  // Both are needed, as the subtitle names the version. Without a known version the row for
  // checking stays.
  if (need !== "none" && release.latest)
    return (
      <KsRow
        icon={UpdateIcon}
        tint={Ks.palette.success}
        title={S.appUpReadyTitle}
        subtitle={S.appUpAvailable(release.latest)}
        trailing={<KsButton onClick={onUpdate}>{S.upOpenStore}</KsButton>}
      />
    );
  const said = { checking: S.appUpChecking, latest: S.appUpLatest, failed: S.appUpCheckFailed };
  return (
    <KsRow
      icon={UpdateIcon}
      tint={step === "failed" ? Ks.palette.danger : Ks.palette.success}
      title={S.appUpCheck}
      subtitle={step && <output>{said[step]}</output>}
      trailing={step === "checking" && <KsSpinner size={20} />}
      opens={false}
      onTap={() => void check()}
    />
  );
}
