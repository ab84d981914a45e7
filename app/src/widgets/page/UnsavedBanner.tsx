import { useStore } from "zustand";
import { KsButton } from "@/config/themes";
import { S } from "@/generated/S";
import frame from "../shellBanner.module.css";
import { openForms } from "./openForms";
import styles from "./UnsavedBanner.module.css";

/** Says that a form shows unsaved changes of an earlier visit, which would otherwise look like what is stored. */
export const Resumed = ({ form }: { form: { isResumed: boolean; drop: () => void } }) =>
  form.isResumed && (
    <p className={styles.resumed}>
      {S.unsavedChanges}
      <KsButton look="text" onClick={form.drop}>
        {S.discardChanges}
      </KsButton>
    </p>
  );

/** Above a page, for all of its forms. */
export const UnsavedBanner = () => {
  const resumed = useStore(openForms).filter(({ isResumed }) => isResumed);
  const drop = () => resumed.forEach(({ now }) => now().drop?.());
  return (
    resumed.length > 0 && (
      <aside className={`${frame.banner} ${styles.lower}`} aria-live="polite">
        <Resumed form={{ isResumed: true, drop }} />
      </aside>
    )
  );
};
