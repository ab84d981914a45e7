/*
 * Shows the services that the user may open, either as tiles that lead to their pages or, after
 * the header's button or a long press, as a ReorderGrid. The path of the data is a circle:
 * serviceEntries picks the services, inOrder sorts them by the stored ids, and setOrder puts each
 * change into the query cache, from which the page gets its next order.
 */
import { useState } from "react";
import DoneIcon from "~icons/material-symbols/check-rounded";
import ReorderIcon from "~icons/material-symbols/swap-vert-rounded";
import { KsCard, KsGradientHeader, KsIconButton, KsTileGrid } from "@/config/themes";
import { useLogin } from "@/core/context/services";
import { S } from "@/generated/S";
import { wallLock } from "@/platform/wallLock";
import { navigateTo } from "@/utils/appRouter";
import { useIsLocked } from "@/widgets/page/useIsLocked";
import { ReorderGrid } from "./ReorderGrid";
import { inOrder, serviceEntries } from "./serviceEntries";
import { ServiceFace } from "./ServiceFace";
import { tileSize } from "./tileSize";
import { useServiceOrder } from "./useServiceOrder";
import styles from "./ServicesHubPage.module.css";

/** Everything that the brand offers besides devices, dashboards and alarms, in the user's own order. */
export function ServicesHubPage() {
  const user = useLogin((state) => state.user);
  const { order, setOrder } = useServiceOrder();
  const [isMoving, setMoving] = useState(false);
  // Leaving the mode doesn't ask wallLock, because the && stops at !isMoving. Entering waits for
  // its answer, and a refusal leaves the mode off.
  const move = async () => setMoving(!isMoving && (await wallLock.passes(S.svhDrag)));
  const isLocked = useIsLocked();
  // An order that is still being read counts as empty here. The plain tiles wait for it all the
  // same, or they would show in the default order first and then jump.
  const entries = inOrder(serviceEntries(user), order ?? []);

  return (
    <>
      <KsGradientHeader
        title={S.ksServices}
        subtitle={isMoving ? S.svhDrag : isLocked ? "" : S.svhLongPress}
        trailing={
          <KsIconButton
            icon={isMoving ? DoneIcon : ReorderIcon}
            label={isMoving ? S.done : S.svhDrag}
            onClick={() => void move()}
          />
        }
      />
      <main className={styles.page}>
        {isMoving ? (
          <ReorderGrid entries={entries} onOrder={setOrder} />
        ) : (
          <KsTileGrid {...tileSize}>
            {order &&
              entries.map((entry) => {
                // While locked, a long press opens the service just as a tap does, and the header
                // drops its hint about long presses.
                const open = () => navigateTo(entry.path);
                return (
                  <KsCard
                    key={entry.id}
                    className={styles.tile}
                    onTap={open}
                    onLongPress={isLocked ? open : () => void move()}
                  >
                    <ServiceFace entry={entry} />
                  </KsCard>
                );
              })}
          </KsTileGrid>
        )}
      </main>
    </>
  );
}
