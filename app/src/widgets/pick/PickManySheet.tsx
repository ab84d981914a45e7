import { useState } from "react";
import { KsButton, KsFormProblem, KsNote, modalOf, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import type { Why } from "@/utils/services/failure/whyNotDone";
import { sameJson } from "@/utils/sameJson";
import { useSave } from "../form/useSave";
import type { Choice, Offer } from "./Choice";
import { ChoiceSheet } from "./ChoiceSheet";
import styles from "./pick.module.css";

export interface ManyRule {
  /** The ids that are ticked at the start. One that isn't on offer stays among the chosen. */
  chosen?: readonly string[] | undefined;
  least?: number | undefined;
  most?: number | undefined;
  /** Said while no more can be ticked. */
  fullNote?: string | undefined;
  confirmLabel?: string | ((count: number) => string) | undefined;
  /** The sheet stays until this has succeeded. When it throws, the sheet says so and keeps the ticks. */
  onSave?: ((ids: string[]) => unknown) | undefined;
  failure?: Why | undefined;
}

/** Any number out of a list of any length. Closes with their ids, in the order in which they were ticked. */
export function PickManySheet<T extends Choice>(
  props: Offer<T> & ManyRule & { layer: LayerHandle<string[]> },
) {
  const {
    layer,
    chosen: atFirst,
    least = 0,
    most,
    fullNote,
    confirmLabel = S.done,
    onSave,
    failure,
    ...offer
  } = props;
  const [chosen, setChosen] = useState<ReadonlySet<string>>(new Set(atFirst));
  const { saving, problem, save } = useSave(layer, failure);

  const toggle = ({ id }: T) => {
    if (saving) return;
    const next = new Set(chosen);
    if (!next.delete(id)) next.add(id);
    setChosen(next);
  };
  const confirm = async () => {
    await onSave?.([...chosen]);
    return [...chosen];
  };
  const full = most !== undefined && chosen.size >= most;
  const clear = chosen.size > 0 && (
    <KsButton look="text" disabled={saving} onClick={() => setChosen(new Set())}>
      {S.pickClear}
    </KsButton>
  );
  const actions = (
    <div className={styles.end}>
      {full && fullNote && <KsNote text={fullNote} />}
      <KsFormProblem text={problem} />
      <output>{most === undefined ? S.edChosenCount(chosen.size) : S.alOfTotal(chosen.size, most)}</output>
      {clear}
      <KsButton busy={saving} disabled={chosen.size < least} onClick={() => void save(confirm)}>
        {typeof confirmLabel === "string" ? confirmLabel : confirmLabel(chosen.size)}
      </KsButton>
    </div>
  );
  const sorted = (ids: Iterable<string>) => [...ids].toSorted();
  const unsaved = onSave !== undefined && !sameJson(sorted(chosen), sorted(atFirst ?? []));
  return (
    <ChoiceSheet
      many
      offer={offer}
      sheet={{ ...modalOf(layer, { busy: saving, unsaved }), actions }}
      chosen={chosen}
      full={full}
      onTap={toggle}
    />
  );
}
