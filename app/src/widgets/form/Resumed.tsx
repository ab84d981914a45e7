import { KsButton } from "@/config/themes";
import { S } from "@/generated/S";
import styles from "./Resumed.module.css";
import type { Filled } from "./useForm";

/** Says that a form shows unsaved changes of an earlier visit, which would otherwise look like what is stored. */
export const Resumed = ({ form }: { form: Filled }) =>
  form.isResumed && (
    <p className={styles.resumed}>
      {S.unsavedChanges}
      <KsButton look="text" onClick={form.drop}>
        {S.discardChanges}
      </KsButton>
    </p>
  );
