/*
 * Loads the licences and lists them in a sheet, where each one folds open to show its text.
 */
import ExpandIcon from "~icons/material-symbols/keyboard-arrow-down-rounded";
import { showSheet } from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { loadLicences } from "@/utils/licences";
import { Loaded } from "@/widgets/page/Loaded";
import styles from "./about.module.css";

/**
 * Name and version form the key together, since one name can occur in two versions. A missing
 * version or identifier is left out along with its dot, and the identifier stands in for a missing
 * text.
 */
const LicenceList = () => (
  <Loaded load={useLoad({ key: ["licences"], load: loadLicences, forget: true })}>
    {(licences) =>
      licences.map(({ name, version, identifier, text }) => (
        <details key={`${name} ${version}`} className={styles.licence} dir="ltr">
          <summary>
            <span>
              {name}
              <small>{[version, identifier].filter(Boolean).join(" · ")}</small>
            </span>
            <ExpandIcon />
          </summary>
          <pre lang="en">{text ?? identifier}</pre>
        </details>
      ))
    }
  </Loaded>
);

/**
 * The list is rendered as a component because it loads through a hook, so loading starts with the
 * sheet and not with the page.
 */
export const showLicences = () => void showSheet(() => <LicenceList />, S.appUpLicences);
