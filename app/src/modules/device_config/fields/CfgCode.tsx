import { KsTextField } from "@/config/themes";
import { cfgStr } from "../frame/values";
import styles from "./CfgCode.module.css";
import type { Settings } from "./Settings";

interface Props {
  of: Settings;
  name: string;
  label: string;
  placeholder: string;
  maxLength: number;
  inputMode?: "url";
}

/** A formula, a payload or an address. It is one line to the device, and wraps here so that all of it shows. */
export const CfgCode = ({ of, name, ...field }: Props) => (
  <div className={styles.code}>
    <KsTextField
      {...field}
      multiline
      autoComplete="off"
      exact
      value={cfgStr(of.values[name])}
      onChange={(text) => of.set({ [name]: text.replaceAll(/[\r\n]/g, "") })}
    />
  </div>
);
