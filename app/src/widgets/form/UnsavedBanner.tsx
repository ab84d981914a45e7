import { useStore } from "zustand";
import { KsButton } from "@/config/themes";
import { S } from "@/generated/S";
import frame from "../shellBanner.module.css";
import { openForms } from "./openForms";
import styles from "./UnsavedBanner.module.css";

/** Above a page that shows unsaved changes of an earlier visit, which would otherwise look like what is stored. */
export const UnsavedBanner = () => {
  const resumed = useStore(openForms).filter(({ isResumed }) => isResumed);
  if (resumed.length === 0) return null;
  return (
    <aside className={`${frame.banner} ${styles.lower}`} aria-live="polite">
      <div className={styles.bar}>
        {S.unsavedChanges}
        <KsButton look="text" onClick={() => resumed.forEach(({ drop }) => drop())}>
          {S.discardChanges}
        </KsButton>
      </div>
    </aside>
  );
};
