/*
 * Shows whether a PIN is set, and lets the user set, change or remove it. The group asks
 * `kioskPin` only if there is one and doesn't hold the PIN itself. Removing it and the dialog both
 * name the load's key in their `reloads`, which is how the row learns of the change.
 */
import LockedIcon from "~icons/material-symbols/lock-outline";
import OpenIcon from "~icons/material-symbols/lock-open-outline-rounded";
import { Ks, KsButton, KsGroup, KsRow, openLayer } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { NewPinDialog } from "./NewPinDialog";

/**
 * Shared by the load and both reloads. If they differed, the row would keep its old state after a
 * change.
 */
const key = ["kioskPin"];

export function ChildLockGroup() {
  const { kioskPin } = useServices();
  const { data: isSet } = useLoad({ key, load: () => kioskPin.isSet(), forget: true });
  const remove = useAction({ run: () => kioskPin.clear(), failed: S.kpNotKept, reloads: [key] });
  const choose = () =>
    void openLayer((layer) => (
      <NewPinDialog layer={layer} keep={(pin) => kioskPin.set(pin)} reloads={[key]} />
    ));

  // Undefined is not false: drawing the open lock before the answer is there would claim that no
  // PIN is set.
  if (isSet === undefined) return null;
  return (
    <KsGroup
      title={S.wdChildLock}
      trailing={
        isSet && (
          <KsButton look="text" danger busy={remove.isBusy()} onClick={() => void remove.run()}>
            {S.wtRemove}
          </KsButton>
        )
      }
    >
      <KsRow
        icon={isSet ? LockedIcon : OpenIcon}
        tint={isSet ? Ks.palette.success : Ks.palette.warning}
        title={S.wdPinTitle}
        subtitle={isSet ? S.wdLockOn : S.wdLockOff}
        trailing={
          <KsButton look="tinted" onClick={choose}>
            {isSet ? S.wdChange : S.wdSetPin}
          </KsButton>
        }
      />
    </KsGroup>
  );
}
