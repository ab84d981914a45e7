/*
 * Draws one dac channel as a card with an icon and a slider. The value and the setter come from
 * useBoardChannel; a commit gives a tick and then goes to the setter. Without a setter the slider
 * is disabled.
 */
import LightIcon from "~icons/material-symbols/lightbulb-outline-rounded";
import { Ks, KsCard, KsIconChip, KsSlider } from "@/config/themes";
import { tick } from "@/platform/haptics";
import { liveOf, saidLast } from "@/utils/known";
import { useKnownText } from "@/widgets/useKnownText";
import { untold } from "../controlWording";
import styles from "./readouts.module.css";
import { type ChannelProps, useBoardChannel } from "./useBoardChannel";

const percentText = (level: number) => `${level}%`;

export const DimmerCard = ({ page: { device, values }, number, name }: ChannelProps) => {
  const { known, set } = useBoardChannel(device, "dac", number);
  // The slider stands at what saidLast gives, while the icon's colour asks liveOf. A live level of
  // 0 is falsy, so the icon is dim then.
  const level = saidLast(known);
  const text = useKnownText(known, percentText, untold(values));
  return (
    <KsCard padding={0} className={styles.dimmer}>
      <KsIconChip icon={LightIcon} color={liveOf(known) ? Ks.palette.warning : "var(--ks-text-lo)"} />
      <KsSlider
        label={name}
        value={level}
        // While people drag, this shows their value, not the reported one.
        format={(shown) => (shown === level ? text : percentText(shown))}
        disabled={!set}
        onCommit={(wished) => {
          tick();
          set?.(wished);
        }}
      />
    </KsCard>
  );
};
