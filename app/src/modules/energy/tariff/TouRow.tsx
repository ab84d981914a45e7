/*
 * Edits one window with a price of its own. A chosen hour goes to the parent at once, whereas a
 * price waits in `typed` until people leave the field or the row unmounts. Either way the parent
 * gets a whole window with one part replaced, and the row shows what the parent passes back.
 */
import { useEffect, useEffectEvent, useState } from "react";
import RemoveIcon from "~icons/material-symbols/close-rounded";
import { twoDigits } from "@/utils/format";
import { KsIconButton, KsNumberField, KsSelect } from "@/config/themes";
import { S } from "@/generated/S";
import { clamp, round } from "@/utils/round";
import type { TouWindow } from "./Tariff";
import styles from "./TariffCard.module.css";

interface Props {
  window: TouWindow;
  symbol: string;
  onChange: (window: TouWindow) => void;
  onRemove: () => void;
}

export function TouRow({ window, symbol, onChange, onRemove }: Props) {
  // Undefined while no price waits. The field then shows the rate of the window, also after
  // somebody has emptied it.
  const [typed, setTyped] = useState<number>();
  // Clearing `typed` makes a second call do nothing, so a price reported on leaving the field is
  // not sent again at unmount. A typed 9.456 goes up as 9.46.
  const take = () => {
    if (typed !== undefined) onChange({ ...window, rate: round(typed, 2) });
    setTyped(undefined);
  };
  // A page that closes removes its fields without a blur event.
  const leave = useEffectEvent(take);
  // The empty list lets the cleanup run at unmount, not after each change. The effect event reads
  // the latest `typed` and `window`, where a plain closure would still hold those of the first
  // render.
  useEffect(() => () => leave(), []);
  return (
    <div className={styles.window}>
      <Hour
        label={S.avFrom}
        last={23}
        value={window.from}
        onChange={(from) => onChange({ ...window, from })}
      />
      <Hour label={S.avTo} last={24} value={window.to} onChange={(to) => onChange({ ...window, to })} />
      {/* Applied when people leave the field, not with every key, because the price is rounded. */}
      <div className={styles.price}>
        <KsNumberField
          label={`${symbol}/kWh`}
          min={0}
          value={typed ?? window.rate}
          onChange={setTyped}
          onDone={take}
        />
        <KsIconButton icon={RemoveIcon} label={S.wtRemove} size={20} onClick={onRemove} />
      </div>
    </div>
  );
}

interface HourProps {
  label: string;
  /**
   * The highest hour on offer, itself included: 23 for the start, 24 for the end.
   */
  last: number;
  value: number;
  onChange: (hour: number) => void;
}

/**
 * A stored hour must match an option, so it is cut and clamped for display: 18.5 shows as 18:00.
 * The stored value stays as it is until somebody picks another. Both 0 and 24 read 00:00, but they
 * remain different values.
 */
const Hour = ({ last, value, ...field }: HourProps) => (
  <KsSelect
    {...field}
    value={clamp(Math.trunc(value), 0, last)}
    options={Array.from({ length: last + 1 }, (_, hour) => ({
      value: hour,
      label: `${twoDigits(hour % 24)}:00`,
    }))}
  />
);
