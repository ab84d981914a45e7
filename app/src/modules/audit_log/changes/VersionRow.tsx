/*
 * Draws one stored version as a list item: when, what and who, with buttons to unfold its snapshot
 * and to go back to it. The row decides nothing about restoring. The sheet above it passes in
 * whether that is possible, whether it is under way and whether another one blocks it.
 */
import { useState } from "react";
import CodeIcon from "~icons/material-symbols/code-rounded";
import HideIcon from "~icons/material-symbols/expand-less-rounded";
import RevertIcon from "~icons/material-symbols/settings-backup-restore-rounded";
import { Ks, KsButton, KsIconChip, KsLine, KsStatusPill } from "@/config/themes";
import { S } from "@/generated/S";
import { CodeBlock } from "../CodeBlock";
import type { Change } from "./ChangeApi";
import { changeLine } from "./changeLine";
import { changeLook } from "./changeLook";
import { actionName, prettySnapshot, stampText } from "./changeWording";
import styles from "./VersionSheet.module.css";

interface Props {
  version: Change;
  /**
   * Not derived from the version itself: the sheet sets it by the place in the list.
   */
  isCurrent: boolean;
  /** Undefined for what can't be restored. */
  onRevert: (() => void) | undefined;
  /**
   * True for the row whose own version is being restored, while locked is true for its neighbours
   * as well.
   */
  isReverting: boolean;
  /** One revert at a time: two could arrive in either order. */
  locked: boolean;
}

export const VersionRow = ({ version, isCurrent, onRevert, isReverting, locked }: Props) => {
  // A version without a user was made by the system.
  const { action, createdAt, userName = S.chfSystem, summary, snapshot } = version;
  const [isOpen, setOpen] = useState(false);
  // The row being restored shows itself as busy instead of disabled. With a revert running, locked
  // is true in each row, so the others end up disabled and this one doesn't.
  const disabled = locked && !isReverting;
  // The summary is left out when empty, because changeLine would then repeat the action's name
  // from the line above. The revert button drops its warning colour while disabled, as an inline
  // colour would win over one from a style sheet.
  return (
    <li className={styles.version}>
      <KsLine gap={12} align="start">
        <KsIconChip {...changeLook(action)} size={38} />
        <div className={styles.texts}>
          <div className={styles.when}>
            <bdi>{stampText(createdAt)}</bdi>
            {isCurrent && <KsStatusPill label={S.chfCurrent} color={Ks.palette.success} />}
          </div>
          <bdi className={styles.who}>{`${actionName(action)} · ${userName}`}</bdi>
          {summary && <bdi>{changeLine(version)}</bdi>}
        </div>
      </KsLine>
      <div className={styles.buttons}>
        <KsButton
          look="text"
          icon={isOpen ? HideIcon : CodeIcon}
          aria-expanded={isOpen}
          onClick={() => setOpen(!isOpen)}
        >
          {isOpen ? S.chfHide : S.chfSnapshot}
        </KsButton>
        {onRevert && (
          <KsButton
            look="text"
            icon={RevertIcon}
            style={disabled ? undefined : { color: Ks.ink(Ks.palette.warning) }}
            busy={isReverting}
            disabled={disabled}
            onClick={onRevert}
          >
            {S.chfRevertTo}
          </KsButton>
        )}
      </div>
      {isOpen && <CodeBlock text={prettySnapshot(snapshot)} />}
    </li>
  );
};
