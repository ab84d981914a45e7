import { useStore } from "zustand";
import { S } from "@/generated/S";
import { KsSpinner } from "../loading/KsProgress";
import styles from "./BusyLayer.module.css";
import { Modal } from "./Modal";
import { overlayStore } from "./overlayStore";

/** Covers everything while `whileBusy` waits. */
export const BusyLayer = () => (
  <Modal
    open={useStore(overlayStore, ({ busy }) => busy > 0)}
    className={styles.busy}
    aria-label={S.ksLoading}
  >
    <KsSpinner size={36} />
  </Modal>
);
