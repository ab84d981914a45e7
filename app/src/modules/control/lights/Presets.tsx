/*
 * Offers a light's presets as chips and passes the number of the tapped one to the parent, which
 * also says which chip is selected. The list comes through useLightList from LightApi.presets. If
 * it fails to load or turns out empty, chips with bare numbers take its place.
 */
import PresetIcon from "~icons/material-symbols/auto-awesome-outline-rounded";
import { KsChip, KsChipRow, KsSpinner } from "@/config/themes";
import { S } from "@/generated/S";
import { channelsUpTo } from "../board/BoardApi";
import { LightApi } from "./LightApi";
import styles from "./lights.module.css";
import { SheetPart } from "./sheetParts";
import { useLightList, type OfLight } from "./useLightList";

/** Without their names, presets can still be chosen by number. */
const byNumber = channelsUpTo(6);

interface Props extends OfLight {
  /** The one that was sent last, until the light has told what it is like now. */
  chosen: number | undefined;
  onPick: (preset: number) => void;
}

export const Presets = ({ link, light, chosen, onPick }: Props) => {
  const { data, error } = useLightList({ link, light }, "presets", () => LightApi.presets(link, light.id));
  // An error ends the wait just as data does. Without that, a failed load would keep the spinner
  // turning and the numbered chips would never appear.
  const isPending = data === undefined && error === undefined;
  return (
    <SheetPart icon={PresetIcon} title={S.ctPresets} trailing={isPending && <KsSpinner size={16} />}>
      <KsChipRow wrap label={S.ctPresets}>
        {data?.map(({ id, name }) => (
          <KsChip key={id} check={false} selected={id === chosen} onTap={() => onPick(id)}>
            <span className={styles.number}>{id}</span> {name}
          </KsChip>
        ))}
        {!isPending &&
          !data?.length &&
          byNumber.map((id) => (
            <KsChip key={id} check={false} selected={id === chosen} onTap={() => onPick(id)}>
              {id}
            </KsChip>
          ))}
      </KsChipRow>
    </SheetPart>
  );
};
