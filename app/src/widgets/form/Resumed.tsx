import { KsButton } from "@/config/themes";
import { S } from "@/generated/S";
import styles from "./Resumed.module.css";
import type { Filled } from "./useForm";

/** Says that a form holds what an earlier visit has left unsaved: else it would pass for what is stored. */
export const Resumed = ({ form }: { form: Filled }) =>
  form.isResumed && (
    <p className={styles.resumed}>
      {S.unsavedChanges}
      <KsButton look="text" onClick={form.drop}>
        {S.discardChanges}
      </KsButton>
    </p>
  );
