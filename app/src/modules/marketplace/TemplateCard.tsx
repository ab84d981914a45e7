import FarmingIcon from "~icons/material-symbols/agriculture-outline-rounded";
import ScenesIcon from "~icons/material-symbols/auto-awesome-outline-rounded";
import EnergyIcon from "~icons/material-symbols/bolt-outline-rounded";
import OtherIcon from "~icons/material-symbols/extension-outline";
import LightingIcon from "~icons/material-symbols/lightbulb-outline-rounded";
import IndustryIcon from "~icons/material-symbols/precision-manufacturing-outline-rounded";
import SecurityIcon from "~icons/material-symbols/shield-outline-rounded";
import ClimateIcon from "~icons/material-symbols/thermostat-rounded";
import { Ks, KsButton, KsCard, KsIconChip, KsStatusPill } from "@/config/themes";
import type { Action } from "@/core/data/useAction";
import { S } from "@/generated/S";
import styles from "./marketplace.module.css";
import type { Template } from "./MarketplaceApi";
import { templateWords } from "./marketplaceWording";

const icons = new Map([
  ["lighting", LightingIcon],
  ["security", SecurityIcon],
  ["climate", ClimateIcon],
  ["energy", EnergyIcon],
  ["agriculture", FarmingIcon],
  ["industrial", IndustryIcon],
  ["scenes", ScenesIcon],
]);

export const TemplateCard = ({ template, install }: { template: Template; install: Action<Template> }) => {
  const { name, description } = templateWords(template);
  return (
    <article aria-label={name}>
      <KsCard className={styles.card}>
        <KsIconChip icon={icons.get(template.category) ?? OtherIcon} color={Ks.palette.accent} size={42} />
        <div>
          <h2 className={styles.name}>{name}</h2>
          <p className={styles.description}>{description}</p>
        </div>
        <div className={styles.foot}>
          {template.kind === "scene" ? (
            <KsStatusPill label={S.mktScene} color={Ks.palette.violet} />
          ) : (
            <KsStatusPill label={S.mktAutomation} color="var(--ks-text-lo)" />
          )}
          <KsButton look="text" busy={install.isBusy(template.id)} onClick={() => void install.run(template)}>
            {S.mktInstall}
          </KsButton>
        </div>
      </KsCard>
    </article>
  );
};
