/*
 * Offers a switch for the app lock, words it by what the device can recognise, and shows a warning
 * if the device doesn't support a lock. The switch has no state of its own: a tap runs setEnabled,
 * and the position follows the appLock store.
 */
import { useStore } from "zustand";
import FingerprintIcon from "~icons/material-symbols/fingerprint";
import LockIcon from "~icons/material-symbols/lock-outline";
import WarningIcon from "~icons/material-symbols/warning-outline-rounded";
import { Ks, KsGroup, KsNote, KsSwitchTile } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import type { BiometricKind } from "@/platform/deviceLock";
import { KsPage } from "@/widgets/page/KsPage";

const meansOf = (kinds: readonly BiometricKind[]) => {
  // The order of the tests counts: a device with both face and fingerprint is described by face.
  // Other kinds get the general wording, and an empty list gets the PIN.
  if (kinds.includes("face")) return S.lckFace;
  if (kinds.includes("fingerprint")) return S.lckFingerprint;
  return kinds.length > 0 ? S.lckBiometrics : S.lckPin;
};

export function AppLockSettingsPage() {
  const { appLock } = useServices();
  const { enabled } = useStore(appLock.state);
  // Until the answer is there, the device counts as supported, so the warning doesn't flash up
  // while loading.
  const { supported = true, kinds = [] } =
    useLoad({
      key: ["deviceLock"],
      load: async () => ({
        supported: await appLock.isDeviceSupported(),
        kinds: await appLock.availableBiometrics(),
      }),
      // Loaded again when people return from setting up a screen lock.
    }).data ?? {};
  const turn = useAction({
    async run(on: boolean) {
      // A result of false is turned into an error here, so that it counts as a failure of the
      // action.
      if (!(await appLock.setEnabled(on))) throw new Error("Not recognised");
    },
    // Ignores the error itself and words the failure by what people tried, turning the lock on or
    // off.
    failed: (_, on) => (on ? S.lckFailed : S.lckFailedOff),
  });

  // A lock that is on can still be turned off when the device no longer supports one. If it is off
  // and unsupported, the switch gets no handler.
  return (
    <KsPage title={S.lckTitle} subtitle={S.lckSubtitle}>
      <KsGroup>
        <KsSwitchTile
          icon={kinds.length > 0 ? FingerprintIcon : LockIcon}
          title={S.lckTitle}
          subtitle={S.lckRequire(meansOf(kinds))}
          value={enabled}
          onChanged={supported || enabled ? (on) => void turn.run(on) : undefined}
        />
      </KsGroup>
      {!supported && <KsNote boxed icon={WarningIcon} color={Ks.palette.warning} text={S.lckNone} />}
      <KsNote text={S.lckNote} />
    </KsPage>
  );
}
