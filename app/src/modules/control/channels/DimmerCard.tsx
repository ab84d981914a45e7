import LightIcon from "~icons/material-symbols/lightbulb-outline-rounded";
import { Ks, KsCard, KsIconChip, KsSlider } from "@/config/themes";
import { tick } from "@/platform/haptics";
import { untold } from "../controlWording";
import type { ControlPage } from "../useControlPage";
import styles from "./readouts.module.css";
import { useBoardChannel } from "./useBoardChannel";

interface Props {
  page: ControlPage;
  number: number;
  name: string;
}

export const DimmerCard = ({ page: { device, values }, number, name }: Props) => {
  const { value, set } = useBoardChannel(device, "dac", number);
  return (
    <KsCard padding={0} className={styles.dimmer}>
      <KsIconChip icon={LightIcon} color={value ? Ks.palette.warning : "var(--ks-text-lo)"} />
      <KsSlider
        label={name}
        value={value}
        format={(level) => (value === undefined ? untold(values) : `${level}%`)}
        disabled={!set}
        onCommit={(level) => {
          tick();
          set?.(level);
        }}
      />
    </KsCard>
  );
};
