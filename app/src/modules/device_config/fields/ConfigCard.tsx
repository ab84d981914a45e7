import { useId, type CSSProperties, type ReactNode } from "react";
import { Ks, KsCard, KsIconChip, KsSwitch, QuietFields, type Icon } from "@/config/themes";
import { isolated } from "@/config/themes/isolated";
import { S } from "@/generated/S";
import { cfgOn, cfgStr } from "../frame/values";
import styles from "./ConfigCard.module.css";
import type { Settings } from "./Settings";

interface Props {
  /** What it is, such as "Output 3". With `named`, it stands in the field until there is a name. */
  title?: string;
  subtitle?: ReactNode;
  /** Before the title: an icon, or the short name of a channel, such as "DO3". */
  icon?: Icon;
  badge?: string;
  color?: string;
  /** The record that `named` and `switched` belong to. */
  of?: Settings;
  /** The title is a field for the record's `name`, of so many characters at most. */
  named?: number;
  /** Stands in that field in place of the title. */
  nameHint?: string;
  /** For a record with a sentence in place of a `name`: the field wraps, and its label is `nameHint`. */
  nameKey?: string;
  /** A switch in the head, for the key `enable` unless another is named. */
  switched?: true | { name?: string; otherwise?: boolean; locked?: boolean; label?: string };
  /** At the end of the head: a pill, a button. */
  trailing?: ReactNode;
  children?: ReactNode;
}

/** Settings that belong together. The fields inside it are drawn as quiet lines. */
export function ConfigCard(props: Props) {
  const {
    title,
    subtitle,
    icon,
    badge,
    color = Ks.palette.accent,
    of,
    named,
    nameHint,
    nameKey = "name",
    switched,
    trailing,
    children,
  } = props;
  const id = useId();
  const { name: key = "enable", otherwise, locked, label } = typeof switched === "object" ? switched : {};
  const isOn = !switched || cfgOn(of?.values[key], otherwise);
  const tint = isOn ? color : "var(--ks-text-lo)";
  // Both elements take everything that is passed here.
  const Name = (nameKey === "name" ? "input" : "textarea") as "input";
  return (
    <KsCard padding={0}>
      <fieldset aria-label={title}>
        {title !== undefined && (
          <div className={styles.head}>
            {icon && <KsIconChip icon={icon} color={tint} size={40} />}
            {badge && (
              <bdi className={styles.badge} style={{ "--tint": tint, color: Ks.ink(tint) } as CSSProperties}>
                {badge}
              </bdi>
            )}
            <div className={styles.texts}>
              {of && named ? (
                <Name
                  className={styles.name}
                  aria-label={nameKey === "name" ? S.desName : nameHint}
                  aria-describedby={subtitle ? id : undefined}
                  placeholder={nameHint ?? title}
                  autoComplete="off"
                  maxLength={named}
                  value={cfgStr(of.values[nameKey])}
                  onChange={(event) => of.set({ [nameKey]: event.target.value.replaceAll(/[\r\n]/g, "") })}
                />
              ) : (
                <h2>{title}</h2>
              )}
              {subtitle && <p id={id}>{isolated(subtitle)}</p>}
            </div>
            {trailing}
            {of && switched && (
              <KsSwitch
                value={isOn}
                semanticLabel={label ?? S.cfgUseSlot(title)}
                onChanged={locked ? undefined : (on) => of.set({ [key]: Number(on) })}
              />
            )}
          </div>
        )}
        <div className={styles.lines}>
          <QuietFields value>{children}</QuietFields>
        </div>
      </fieldset>
    </KsCard>
  );
}

/** Between the lines of a card that are about different things. */
export const ConfigDivider = () => <hr className={styles.divider} />;
