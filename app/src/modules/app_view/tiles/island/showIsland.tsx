import { useCallback, useEffect, useEffectEvent } from "react";
import LeaveIcon from "~icons/material-symbols/fullscreen-exit-rounded";
import { modalOf, openLayer, type LayerHandle } from "@/config/themes";
import { Modal } from "@/config/themes/overlay/Modal";
import { S } from "@/generated/S";
import { enterImmersive } from "@/platform/fullScreen";
import { OverButton } from "../frame/OverButton";
import styles from "./AppIsland.module.css";
import type { IslandFrame } from "./IslandFrame";

interface Props {
  layer: LayerHandle<never>;
  island: IslandFrame;
  title: string;
}

const AppIslandFull = ({ layer, island, title }: Props) => {
  const modal = modalOf(layer);
  const leave = useEffectEvent(() => modal.onClose?.());
  useEffect(() => enterImmersive(() => leave()), []);
  const borrow = useCallback((place: HTMLDivElement) => island.showIn(place), [island]);
  return (
    <Modal {...modal} className={styles.full} aria-label={title}>
      {/* First, so that it has the focus: a focused page in a frame would receive the Escape key. */}
      <div className={styles.leave}>
        <OverButton icon={LeaveIcon} label={S.avLeaveFullscreen} onClick={modal.onClose} />
      </div>
      <div ref={borrow} className={styles.place} />
    </Modal>
  );
};

/** An island's own page in full screen, without loading it again. The display stays on. */
export const showIsland = (island: IslandFrame, title: string) =>
  openLayer((layer) => <AppIslandFull {...{ layer, island, title }} />);
