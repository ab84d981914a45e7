/*
 * Shows the ideas as a row of cards, each with an icon for its kind, the suggested sentence and
 * the reason for it. Tapping a card hands its sentence to `onTap`, so the caller decides what
 * happens with it. Nothing is kept here.
 */
import CoolingIcon from "~icons/material-symbols/ac-unit-rounded";
import NightIcon from "~icons/material-symbols/bedtime-outline-rounded";
import DoorIcon from "~icons/material-symbols/door-front-outline-rounded";
import FlameIcon from "~icons/material-symbols/local-fire-department-outline-rounded";
import DropIcon from "~icons/material-symbols/water-drop-outline-rounded";
import WaterIcon from "~icons/material-symbols/water-rounded";
import SunsetIcon from "~icons/material-symbols/wb-twilight-rounded";
import { KsCard, KsIconChip } from "@/config/themes";
import { S } from "@/generated/S";
import { AutomationIdea } from "./AutomationIdea";
import styles from "./AutomationIdeasStrip.module.css";

/**
 * Needs an entry for each `IdeaKind`, because the cards look their icon up by the kind without a
 * fallback.
 */
const icons = {
  nightOff: NightIcon,
  sunset: SunsetIcon,
  tankLow: DropIcon,
  pumpTank: WaterIcon,
  cooling: CoolingIcon,
  heater: FlameIcon,
  gate: DoorIcon,
};

interface Props {
  ideas: readonly AutomationIdea[];
  onTap: (sentence: string) => void;
}

/**
 * Without ideas this gives `false`, which React renders as nothing, so the title doesn't stand
 * alone. The device ids can serve as keys because `ideasFor` gives a device at most one idea of
 * its own.
 */
export const AutomationIdeasStrip = ({ ideas, onTap }: Props) =>
  ideas.length > 0 && (
    <section className={styles.strip}>
      <h2>{S.idTitle}</h2>
      <p>{S.idHint}</p>
      <div className={styles.row}>
        {ideas.map((idea) => {
          const sentence = AutomationIdea.sentence(idea);
          return (
            <KsCard key={idea.device.id} className={styles.idea} padding={14} onTap={() => onTap(sentence)}>
              <KsIconChip
                icon={icons[idea.kind]}
                color={idea.unusual ? "var(--ks-warning)" : undefined}
                size={32}
              />
              <span className={styles.sentence}>{sentence}</span>
              <span className={styles.why}>{AutomationIdea.why(idea)}</span>
            </KsCard>
          );
        })}
      </div>
    </section>
  );
