/*
 * Draws one voice assistant as a card: its name, a status pill and the one thing that can be done
 * with it. A linked assistant gets a note and an unlink button, which hands the work to the parent
 * through a callback. One that isn't linked but is available gets a folded guide with a button
 * that opens the assistant's site. The parent holds the link state; the card itself keeps just
 * whether the guide is unfolded.
 */
import { useState } from "react";
import CollapseIcon from "~icons/material-symbols/expand-less-rounded";
import ExpandIcon from "~icons/material-symbols/expand-more-rounded";
import UnlinkIcon from "~icons/material-symbols/link-off-rounded";
import OpenIcon from "~icons/material-symbols/open-in-new-rounded";
import { Ks, KsButton, KsCard, KsIconChip, KsLine, KsStatusPill, showSnack } from "@/config/themes";
import { S } from "@/generated/S";
import { openLink } from "@/platform/openLink";
import { dateText } from "@/utils/format";
import { knownAssistants } from "./knownAssistants";
import styles from "./links.module.css";
import type { Assistant, AssistantId } from "./VoiceLinksApi";

/**
 * The link is tested first, so a linked assistant reads as linked even when `available` is false.
 */
const statusOf = ({ linked, since, available }: Assistant) => {
  if (!linked) return available ? S.ivNotLinked : S.ivNotOffered;
  return since === undefined ? S.ivLinked : S.ivLinkedSince(dateText(since, "date"));
};

interface Props {
  assistant: Assistant;
  busy: boolean;
  onUnlink: () => void;
}

export function AssistantCard({ assistant, busy, onUnlink }: Props) {
  const { id, linked, available } = assistant;
  // The lookup relies on ids from `VoiceLinksApi.load`, which drops entries whose id it doesn't
  // know.
  const { name, app, color, icon } = knownAssistants[id];
  return (
    <KsCard>
      <article className={styles.card} aria-label={name}>
        <KsLine as="header" gap={12}>
          <KsIconChip icon={icon} color={color} />
          <div>
            <strong>{name}</strong>
            <KsStatusPill
              label={statusOf(assistant)}
              color={linked ? Ks.palette.success : "var(--ks-text-lo)"}
              dot={linked}
            />
          </div>
        </KsLine>
        {linked && (
          <>
            <p>{S.ivLinkedNote(name, app)}</p>
            <KsButton
              className={styles.action}
              look="text"
              danger
              icon={UnlinkIcon}
              busy={busy}
              onClick={onUnlink}
            >
              {S.ivUnlink}
            </KsButton>
          </>
        )}
        {!linked && available && <Guide id={id} />}
      </article>
    </KsCard>
  );
}

function Guide({ id }: { id: AssistantId }) {
  const [isOpen, setOpen] = useState(false);
  const { app, site, linkSteps } = knownAssistants[id];
  // The last entry is shown as a paragraph below the numbered list: Google's five entries give
  // four numbered steps and one thing to try. The texts also serve as React keys, so two equal
  // steps in one list would clash.
  const steps = linkSteps(app);
  const openApp = async () => {
    // A rejected promise and a plain false end in the same message, so the click handler can drop
    // the promise without an unhandled rejection.
    if (!(await openLink(site).catch(() => false))) showSnack(S.itgCantOpen);
  };
  return (
    <>
      <KsButton
        className={styles.action}
        look="text"
        icon={isOpen ? CollapseIcon : ExpandIcon}
        aria-expanded={isOpen}
        onClick={() => setOpen(!isOpen)}
      >
        {S.ivHowToLink}
      </KsButton>
      {isOpen && (
        <>
          <ol>
            {steps.slice(0, -1).map((step) => (
              <li key={step}>{step}</li>
            ))}
          </ol>
          <p>{steps.at(-1)}</p>
          <KsButton look="tinted" icon={OpenIcon} onClick={() => void openApp()}>
            {S.itgOpen(app)}
          </KsButton>
        </>
      )}
    </>
  );
}
