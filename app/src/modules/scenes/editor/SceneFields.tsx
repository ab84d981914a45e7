/*
 * Shows the fields of a scene draft: name, icon and colour in one column, the steps in the other.
 * The draft belongs to the caller. Each edit goes up as a partial change and comes back as new
 * props, and only the place of the newest step is kept here.
 */
import { useState } from "react";
import AddIcon from "~icons/material-symbols/add-rounded";
import { Ks, KsButton, KsCard, KsGroup, KsTextField } from "@/config/themes";
import { S } from "@/generated/S";
import { Column, Columns } from "@/widgets/page/Columns";
import { reveal } from "@/widgets/page/reveal";
import { sceneAccent, sceneIcon } from "../sceneLooks";
import { askForAction } from "./AddActionSheet";
import { ColorChoice, IconChoice } from "./LookChoices";
import styles from "./SceneFields.module.css";
import { StepRow } from "./StepRow";
import type { SceneDraft } from "./useSceneForm";

interface Props {
  /**
   * Passed in whole at each render; the arrays in it are copied for a change, not altered in
   * place.
   */
  scene: SceneDraft;
  /**
   * Takes just the fields that differ, so a change of the name leaves the steps alone.
   */
  change: (change: Partial<SceneDraft>) => void;
}

export function SceneFields({ scene: { name, icon, color, steps }, change }: Props) {
  // Undefined until a step is added here, so the steps that a scene already has don't get the
  // reveal ref when the page opens.
  const [newest, setNewest] = useState<number>();
  // Both lookups have a fallback, the home icon and the blue accent, so a name that the app
  // doesn't know still draws.
  const [Icon, accent] = [sceneIcon(icon), sceneAccent(color)];

  const add = async () => {
    const action = await askForAction();
    // Without an action from the sheet the draft stays as it is.
    if (!action) return;
    change({ steps: [...steps, action] });
    // The length before the addition is the place of the added step: with two steps at 0 and 1,
    // the new one lands at 2.
    setNewest(steps.length);
  };
  return (
    <Columns>
      <Column>
        <KsCard gap={16}>
          <KsTextField
            label={S.scName}
            value={name}
            prefix={<Icon style={{ color: Ks.ink(accent) }} />}
            problem={name.trim() ? undefined : S.scNeedName}
            autoComplete="off"
            onChange={(typed) => change({ name: typed })}
          />
          <IconChoice value={icon} accent={accent} onChange={(chosen) => change({ icon: chosen })} />
          <ColorChoice value={color} onChange={(chosen) => change({ color: chosen })} />
        </KsCard>
      </Column>
      <Column>
        <KsGroup
          title={S.scActionsN(steps.length)}
          trailing={
            <KsButton look="text" icon={AddIcon} onClick={() => void add()}>
              {S.scAdd}
            </KsButton>
          }
        >
          {steps.length === 0 && <p className={styles.hint}>{S.scAddHint}</p>}
          {steps.map((step, place) => (
            // oxlint-disable-next-line react/no-array-index-key -- steps have nothing but their place
            <div key={place} ref={place === newest ? reveal : undefined}>
              <StepRow step={step} onRemove={() => change({ steps: steps.toSpliced(place, 1) })} />
            </div>
          ))}
        </KsGroup>
      </Column>
    </Columns>
  );
}
