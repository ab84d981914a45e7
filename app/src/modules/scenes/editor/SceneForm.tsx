/*
 * Draws a scene's editor together with its save bar. The values shown come from the form hook and
 * each edit goes back to it as a partial change, while only the place of the newest step is kept
 * here. Saving starts from the bar, passes the check of the fields and then reaches the hook;
 * until it ends, the fields are inert and the bar is busy.
 */
import { useState } from "react";
import AddIcon from "~icons/material-symbols/add-rounded";
import { Ks, KsButton, KsCard, KsGroup, KsTextField, fieldsAreValid } from "@/config/themes";
import { S } from "@/generated/S";
import { SaveBar } from "@/widgets/form/SaveBar";
import { Column, Columns } from "@/widgets/page/Columns";
import { reveal } from "@/widgets/page/reveal";
import type { Scene } from "../Scene";
import { sceneAccent, sceneIcon } from "../sceneLooks";
import { askForAction } from "./AddActionSheet";
import { ColorChoice, IconChoice } from "./LookChoices";
import styles from "./SceneForm.module.css";
import { StepRow } from "./StepRow";
import { useSceneForm } from "./useSceneForm";

/**
 * The scene is optional. The fields read the form and not the scene, so they draw the same way in
 * both cases.
 */
export function SceneForm({ scene }: { scene?: Scene }) {
  const { form, change, isSaving, problem, save } = useSceneForm(scene);
  // Taken anew at each render, so the icon in front of the name and the tint of the icon tiles
  // follow a pick at once.
  const { name, icon, color, steps } = form;
  // Compared with the place of each row below; undefined matches none, so no row is revealed
  // before a step was added.
  const [newest, setNewest] = useState<number>();
  const [Icon, accent] = [sceneIcon(icon), sceneAccent(color)];

  // The sheet is awaited first, and the draft changes only if it gave an action.
  const add = async () => {
    const action = await askForAction();
    if (!action) return;
    change({ steps: [...steps, action] });
    // Counted from the list as it was before the addition: a first step has place 0, a fourth has
    // place 3.
    setNewest(steps.length);
  };
  const submit = () => {
    // An invalid field stops the save before anything is sent. The promise is dropped on purpose,
    // since the bar learns of progress and trouble through its busy and problem props.
    if (fieldsAreValid()) void save();
  };

  return (
    <>
      {/* What is changed during the save would be lost with the page. */}
      <div inert={isSaving}>
        <Columns>
          <Column>
            <KsCard className={styles.look}>
              <KsTextField
                label={S.scName}
                value={name}
                prefix={<Icon aria-hidden style={{ color: Ks.ink(accent) }} />}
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
      </div>
      <SaveBar label={S.scSave} problem={problem} busy={isSaving} onPressed={submit} />
    </>
  );
}
