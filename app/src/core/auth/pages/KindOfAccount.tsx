/*
 * Offers home or business as two chips and leaves the choice to the parent.
 */
import HomeIcon from "~icons/material-symbols/home-outline-rounded";
import BusinessIcon from "~icons/material-symbols/domain-rounded";
import { KsChip } from "@/config/themes";
import { S } from "@/generated/S";
import type { NewAccount } from "../signUp";
import styles from "./KindOfAccount.module.css";

interface Props {
  kind: NewAccount["kind"];
  onChange: (kind: NewAccount["kind"]) => void;
}

/**
 * Holds no state: a tap only calls onChange, and the selection moves once the parent passes the
 * new kind back.
 */
export const KindOfAccount = ({ kind, onChange }: Props) => (
  <fieldset className={styles.kinds}>
    <legend>{S.suFor}</legend>
    <KsChip icon={HomeIcon} selected={kind === "home"} onTap={() => onChange("home")}>
      {S.suHome}
    </KsChip>
    <KsChip icon={BusinessIcon} selected={kind === "business"} onTap={() => onChange("business")}>
      {S.suBusiness}
    </KsChip>
  </fieldset>
);
