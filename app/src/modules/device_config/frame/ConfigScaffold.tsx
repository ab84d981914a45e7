import { useEffect, useState, type ReactNode } from "react";
import SaveIcon from "~icons/material-symbols/save-outline-rounded";
import { KsEmptyState, type Icon, KsSkeletonPage } from "@/config/themes";
import type { Load } from "@/core/data/Load";
import { S } from "@/generated/S";
import { FormBar } from "@/widgets/form/FormBar";
import { KsPage } from "@/widgets/page/KsPage";
import { Loaded } from "@/widgets/page/Loaded";
import styles from "./ConfigScaffold.module.css";
import { whyNotRead } from "./configWording";
import { useDeviceName } from "./useConfigDevice";
import type { ConfigForm } from "./useConfigForm";

/** In milliseconds. For a shorter wait, placeholders would only flash. */
const shortWait = 200;

/** Rendered with a delay: at once, they would hold up the request to the device, and flash before a quick answer. */
function FormPlaceholders() {
  const [areDue, setDue] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setDue(true), shortWait);
    return () => clearTimeout(timer);
  }, []);
  return areDue ? <KsSkeletonPage kind="form" /> : <output aria-label={S.ksLoading} data-loading />;
}

interface Props<Draft> {
  title: string;
  /** A page that saves nothing gives only its `load`. */
  form: ConfigForm<Draft> | { load: Load<Draft>; save?: undefined };
  /** A line above the cards that says what they are for. */
  hint?: string | undefined;
  /** In place of cards, hint and button for a device that has nothing to set up: an empty list, unless `when` tells. */
  none?: { icon: Icon; text: string; when?: (draft: Draft) => boolean };
  /** The page's own sentence for a device that doesn't answer. */
  offline?: string;
  saveLabel?: string;
  /** Above what is read, and there in every state: the choice of a table. */
  top?: ReactNode;
  children: (draft: Draft) => ReactNode;
}

const isEmptyList = (draft: unknown) => Array.isArray(draft) && draft.length === 0;

/** The frame of every set-up page. Cards and the save button are there only for settings that were read. */
export function ConfigScaffold<Draft>(props: Props<Draft>) {
  const { title, form, hint, none, offline, saveLabel = S.dcSaveToDevice, top, children } = props;
  return (
    <KsPage title={title} subtitle={useDeviceName()} top={top}>
      <Loaded load={form.load} skeleton={<FormPlaceholders />} why={(error) => whyNotRead(error, offline)}>
        {(draft) =>
          none && (none.when ?? isEmptyList)(draft) ? (
            <KsEmptyState icon={none.icon} title={none.text} />
          ) : (
            <>
              {hint && <p className={styles.hint}>{hint}</p>}
              {children(draft)}
              {form.save && <FormBar form={form} label={saveLabel} icon={SaveIcon} onSaved={form.onSaved} />}
            </>
          )
        }
      </Loaded>
    </KsPage>
  );
}
