import { useState, type ComponentProps } from "react";
import { KsNumberField, KsSelect, KsSwitchTile, KsTextField, type Option } from "@/config/themes";
import { cfgDouble, cfgInt, cfgOn, cfgStr } from "../frame/values";
import type { Settings } from "./Settings";

// The lines of a card. Each shows and changes the key `name` of a record.

interface Bound {
  of: Settings;
  name: string;
  label: string;
}

type Rest<Field extends (props: never) => unknown> = Omit<
  Parameters<Field>[0],
  "value" | "onChange" | "name"
>;

/** `type="password"` for a secret. */
export const CfgText = ({ of, name, ...field }: Bound & Rest<typeof KsTextField>) => (
  <KsTextField
    // Otherwise the browser fills in the account's own password, and offers to save the device's.
    autoComplete={field.type === "password" ? "new-password" : "off"}
    counter={false}
    {...field}
    value={cfgStr(of.values[name])}
    // No address has a blank, and keyboards put one after a word that they complete.
    onChange={(text) => of.set({ [name]: field.inputMode === "url" ? text.replaceAll(/\s/g, "") : text })}
  />
);

interface NumberProps extends Bound, Rest<typeof KsNumberField> {
  decimal?: boolean;
  /** Shown if the device sent no readable number. */
  otherwise?: number;
}

/** An emptied field leaves "" in the record, of which `cfgInt` and `cfgDouble` make the page's default. */
export const CfgNumber = ({ of, name, decimal = false, otherwise, ...field }: NumberProps) => {
  const held = of.values[name];
  const [before, setBefore] = useState(held);
  const number = (decimal ? cfgDouble : cfgInt)(held, held === "" ? NaN : (otherwise ?? NaN));
  return (
    <KsNumberField
      whole={!decimal}
      placeholder={otherwise?.toString()}
      {...field}
      value={Number.isNaN(number) ? undefined : number}
      onFocus={() => setBefore(held)}
      // A wrong number isn't stored, because the field may be hidden with it when its slot is switched off.
      onChange={(typed, isWrong) => of.set({ [name]: isWrong ? before : (typed ?? "") })}
    />
  );
};

interface SelectProps extends Bound, Pick<ComponentProps<typeof KsSelect>, "helper" | "disabled"> {
  /** Plain labels have the codes 0, 1, 2… */
  options: readonly (Option<number> | string)[];
  /** The code where the device sent none. */
  otherwise?: number;
  /** A code beyond the list shows its nearest end, not its first entry. */
  nearest?: boolean;
}

/** A code that the list doesn't know shows the first entry, and stays as it is until one is picked. */
export const CfgSelect = ({ of, name, options, otherwise, nearest, ...field }: SelectProps) => {
  const known = options.map((one, at) => (typeof one === "string" ? { value: at, label: one } : one));
  const code = cfgInt(of.values[name], otherwise);
  const shown = known.findLast(({ value }) => (nearest ? value <= code : value === code)) ?? known[0];
  return (
    <KsSelect
      {...field}
      options={known}
      value={shown?.value}
      onChange={(picked) => of.set({ [name]: picked })}
    />
  );
};

interface SwitchProps extends Bound {
  hint?: string | undefined;
}

export const CfgSwitch = ({ of, name, label, hint }: SwitchProps) => (
  <KsSwitchTile
    dense
    contentPadding={0}
    title={label}
    subtitle={hint}
    value={cfgOn(of.values[name])}
    onChanged={(on) => of.set({ [name]: Number(on) })}
  />
);

/** An IP address or a host name. */
export const CfgAddress = (field: ComponentProps<typeof CfgText>) => <CfgText inputMode="url" {...field} />;

/** Has no upper limit: the device decides which ports are valid. */
export const CfgPort = (field: ComponentProps<typeof CfgNumber>) => (
  <CfgNumber min={0} otherwise={0} {...field} />
);
