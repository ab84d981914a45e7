/*
 * Draws one slot as a card whose tap and menu call the actions of the shared `remote` object. The
 * card keeps no state: the slot says whether a code is stored, and `remote` says whether this slot
 * or another one is busy. Those answers decide the icon, the text, the spinner and whether a tap
 * or the menu works.
 */
import AddIcon from "~icons/material-symbols/add-rounded";
import DeleteIcon from "~icons/material-symbols/delete-outline-rounded";
import PlayIcon from "~icons/material-symbols/play-circle-rounded";
import LearnIcon from "~icons/material-symbols/school-outline-rounded";
import SendIcon from "~icons/material-symbols/send-outline-rounded";
import { KsMoreButton, KsPressable, KsSpinner, showActionSheet } from "@/config/themes";
import { S } from "@/generated/S";
import type { Slot } from "./RemoteApi";
import styles from "./SlotCard.module.css";
import type { Remote } from "./useRemote";

/** A tap sends the slot's code, or learns one if the slot is empty. */
export const SlotCard = ({ slot, remote }: { slot: Slot; remote: Remote }) => {
  const { id, learned } = slot;
  const kind = slot.kind.toUpperCase();
  const name = `${kind} ${id}`;
  const isLearning = remote.isLearning(slot);
  const isWorking = remote.isWorking(slot);
  // Learning on another slot blocks this card too, but sending or deleting blocks just the card
  // concerned.
  const isIdle = !remote.isListening && !isWorking;
  // The device is learning another slot's code, so a tap does nothing now.
  const waits = remote.isListening && !isLearning;
  // An empty slot has no menu, as it has nothing to send or delete and a tap already learns.
  const hasMenu = learned && isIdle;
  const Icon = learned ? PlayIcon : AddIcon;

  // Opened by a long press and by the "more" button, both of which exist only under `hasMenu`.
  const showMenu = () =>
    void showActionSheet({
      title: name,
      actions: [
        { label: S.rrSend(kind, id), icon: SendIcon, onSelect: () => void remote.send(slot) },
        { label: S.rrRelearn, icon: LearnIcon, onSelect: () => void remote.learn(slot) },
        { label: S.hmDelete, icon: DeleteIcon, danger: true, onSelect: () => void remote.remove(slot) },
      ],
    });

  // `|| undefined` removes the data attributes when they don't apply, since React would write a
  // false one out as the text "false".
  return (
    <div
      className={styles.slot}
      data-learned={learned || undefined}
      data-waits={waits || undefined}
      aria-busy={isLearning || isWorking}
    >
      <KsPressable
        className={styles.card}
        onTap={() => void (isIdle && (learned ? remote.send : remote.learn)(slot))}
        onLongPress={hasMenu ? showMenu : undefined}
      >
        {isLearning || isWorking ? <KsSpinner size={30} /> : <Icon className={styles.icon} />}
        <span aria-live="polite">{isLearning ? S.rrPoint : learned ? name : S.rrLearn(id)}</span>
      </KsPressable>
      {hasMenu && (
        <span className={styles.more}>
          <KsMoreButton label={`${S.a11yMore}: ${name}`} onPressed={showMenu} />
        </span>
      )}
    </div>
  );
};
