import { KsButton, KsFormProblem, KsNote, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import type { Why } from "@/utils/services/failure/whyNotDone";
import { sameJson } from "@/utils/sameJson";
import { toggled } from "@/utils/toggled";
import { formLayer } from "../form/formLayer";
import { saveOver } from "../form/saveOver";
import { useForm } from "../form/useForm";
import type { Choice, Offer } from "./Choice";
import { ChoiceSheet } from "./ChoiceSheet";
import styles from "./pick.module.css";

export interface ManyRule {
  /** The ids that are ticked at the start. One that isn't on offer stays among the chosen. */
  chosen?: readonly string[] | undefined;
  /** Reads the current selection, if others can change it, too: only the changes made here are saved. */
  read?: (() => Promise<readonly string[]>) | undefined;
  most?: number | undefined;
  /** Shown while no more can be ticked. */
  fullNote?: string | undefined;
  confirmLabel?: string | ((count: number) => string) | undefined;
  /** The sheet stays open until this has succeeded. If it throws, the sheet says so and keeps the ticks. */
  onSave?: ((ids: string[]) => unknown) | undefined;
  failure?: Why | undefined;
}

/** Any number out of a list of any length. Closes with their ids, in the order in which they were ticked. */
export function PickManySheet<T extends Choice>(
  props: Offer<T> & ManyRule & { layer: LayerHandle<string[]> },
) {
  const {
    layer,
    chosen: atFirst = [],
    read,
    most,
    fullNote,
    confirmLabel = S.done,
    onSave,
    failure,
    ...offer
  } = props;
  const write = async (ids: readonly string[]) => {
    await onSave?.([...ids]);
    return [...ids];
  };
  const form = useForm<readonly string[], string[]>({
    // Only taps, so there is no draft to restore.
    about: ["choice", offer.title],
    fleeting: true,
    known: atFirst,
    ...(read ? saveOver({ read, write }) : { save: write }),
    failed: failure,
  });
  const { saving } = form;
  const chosen = new Set(form.draft);

  const toggle = ({ id }: T) => {
    if (!saving) form.change((ids) => toggled(ids, id));
  };
  const sorted = (ids: Iterable<string>) => [...ids].toSorted();
  const unsaved = onSave !== undefined && !sameJson(sorted(chosen), sorted(atFirst));
  const { modal, submit } = formLayer(layer, form, unsaved);
  const full = most !== undefined && chosen.size >= most;
  const clear = chosen.size > 0 && (
    <KsButton look="text" disabled={saving} onClick={() => form.change(() => [])}>
      {S.pickClear}
    </KsButton>
  );
  const actions = (
    <div className={styles.end}>
      {full && fullNote && <KsNote text={fullNote} />}
      <KsFormProblem text={form.problem} />
      <output>{most === undefined ? S.edChosenCount(chosen.size) : S.alOfTotal(chosen.size, most)}</output>
      {clear}
      <KsButton busy={saving} onClick={() => void submit()}>
        {typeof confirmLabel === "string" ? confirmLabel : confirmLabel(chosen.size)}
      </KsButton>
    </div>
  );
  return (
    <ChoiceSheet
      many
      offer={offer}
      sheet={{ ...modal, actions }}
      chosen={chosen}
      full={full}
      onTap={toggle}
    />
  );
}
