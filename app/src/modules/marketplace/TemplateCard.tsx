/*
 * Draws one template as a card with an icon, its words, a pill for its kind and an install button.
 * The card keeps no state of its own. The install action comes from outside and is shared by the
 * cards, so each card asks by its template's id whether it is the busy one.
 */
import FarmingIcon from "~icons/material-symbols/agriculture-outline-rounded";
import ScenesIcon from "~icons/material-symbols/auto-awesome-outline-rounded";
import EnergyIcon from "~icons/material-symbols/bolt-outline-rounded";
import OtherIcon from "~icons/material-symbols/extension-outline";
import LightingIcon from "~icons/material-symbols/lightbulb-outline-rounded";
import IndustryIcon from "~icons/material-symbols/precision-manufacturing-outline-rounded";
import SecurityIcon from "~icons/material-symbols/shield-outline-rounded";
import ClimateIcon from "~icons/material-symbols/thermostat-rounded";
import { Ks, KsButton, KsStatusPill } from "@/config/themes";
import type { Action } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { ItemCard } from "@/widgets/cards/ItemCard";
import type { Template } from "./MarketplaceApi";
import { templateWords } from "./marketplaceWording";

/**
 * Holds the same keys as the map in `categoryWord`. A new category needs an entry in both, or it
 * shows `OtherIcon` here and its raw key as the word there.
 */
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
  // Any kind except "scene" gets the automation pill.
  return (
    <ItemCard
      icon={icons.get(template.category) ?? OtherIcon}
      color={Ks.palette.accent}
      title={name}
      line={description}
      status={
        template.kind === "scene" ? (
          <KsStatusPill label={S.mktScene} color={Ks.palette.violet} />
        ) : (
          <KsStatusPill label={S.mktAutomation} color="var(--ks-text-lo)" />
        )
      }
      buttons={
        <KsButton look="text" busy={install.isBusy(template.id)} onClick={() => void install.run(template)}>
          {S.mktInstall}
        </KsButton>
      }
    />
  );
};
