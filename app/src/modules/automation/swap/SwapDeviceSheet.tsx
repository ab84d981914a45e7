/*
 * Lets the user choose an old and a new device, shows where the old one is used, and carries out
 * the swap. The two choices live here and feed the hook that makes both the dry run and the real
 * call. The plan from the dry run decides whether the button appears, and the sheet closes with
 * true after a swap that succeeded.
 */
import { useState } from "react";
import DownIcon from "~icons/material-symbols/arrow-downward-rounded";
import SwapIcon from "~icons/material-symbols/swap-horiz-rounded";
import { KsGradientButton, KsSheet, KsSkeleton, modalOf, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { Loaded } from "@/widgets/page/Loaded";
import { NeedsControl } from "@/widgets/page/NeedsControl";
import { DeviceSlot } from "./DeviceSlot";
import { SwapPlan } from "./swapDevice";
import styles from "./swap.module.css";
import { SwapUses } from "./SwapUses";
import { useSwap } from "./useSwap";

interface Props {
  layer: LayerHandle<boolean>;
  /** If given, the old device can't be changed. */
  from: DeviceLite | undefined;
}

const placeholders = (
  <div className={styles.outcome} data-loading>
    <KsSkeleton width="50%" height={16} />
    <KsSkeleton height={52} />
    <KsSkeleton height={52} />
  </div>
);

export function SwapDeviceSheet({ layer, from }: Props) {
  // `from` is only the starting value. When it is given, the first slot gets no change handler, so
  // the state stays as it began.
  const [old, setOld] = useState(from);
  const [next, setNext] = useState<DeviceLite>();
  const { plan, swap } = useSwap(old, next);
  const busy = swap.isBusy();

  const apply = async () => {
    // An already closed layer starts no swap. If the swap doesn't succeed, the sheet stays open
    // with both choices kept.
    if (layer.open && (await swap.run())) layer.close(true);
  };
  // There is no button without a plan that has something to change. The hook withholds the plan's
  // data after a failed load, which takes the button away as well.
  const button = next && plan.data && !SwapPlan.isEmpty(plan.data) && (
    <KsGradientButton label={S.swGo(next.name)} icon={SwapIcon} busy={busy} onPressed={() => void apply()} />
  );
  return (
    <KsSheet {...modalOf(layer, { busy })} title={S.swTitle} subtitle={S.swIntro} actions={button}>
      <div className={styles.slots} inert={busy}>
        <NeedsControl />
        <DeviceSlot
          label={S.swOld}
          device={old}
          other={next}
          color="var(--ks-text-lo)"
          onChange={from ? undefined : setOld}
        />
        <DownIcon />
        <DeviceSlot label={S.swNew} device={next} other={old} onChange={setNext} />
      </div>
      {old && next && (
        <div className={styles.below} aria-live="polite">
          <Loaded small load={plan} skeleton={placeholders} failedTitle={S.swCheckFailed}>
            {(found) => <SwapUses plan={found} old={old.name} next={next.name} />}
          </Loaded>
        </div>
      )}
    </KsSheet>
  );
}
