import { useStore } from "zustand";
import { KsButton } from "@/config/themes";
import { S } from "@/generated/S";
import { openForms } from "@/widgets/form/openForms";
import frame from "@/widgets/shellBanner.module.css";
import styles from "./UnsavedBanner.module.css";

/** Above a page that shows what an earlier visit has left unsaved: else it would pass for what is stored. */
export const UnsavedBanner = () => {
  const resumed = useStore(openForms).filter(({ isResumed }) => isResumed);
  return (
    <aside className={`${frame.banner} ${styles.lower}`} hidden={resumed.length === 0} aria-live="polite">
      <div className={styles.bar}>
        {S.unsavedChanges}
        <KsButton look="text" onClick={() => resumed.forEach(({ drop }) => drop())}>
          {S.discardChanges}
        </KsButton>
      </div>
    </aside>
  );
};
