/*
 * Draws the page of a spoken conversation from the state that useConversation provides. The phase
 * decides the caption, the mood of the figure and whether screen readers announce the text. Taps
 * go back to the conversation or to the choosers of voice and device, so the page keeps no state
 * of its own.
 */
import type { CSSProperties } from "react";
import ExpandIcon from "~icons/material-symbols/expand-more-rounded";
import BoardIcon from "~icons/material-symbols/developer-board-outline-rounded";
import StopIcon from "~icons/material-symbols/stop-circle-outline-rounded";
import TranslateIcon from "~icons/material-symbols/translate-rounded";
import WarningIcon from "~icons/material-symbols/warning-outline-rounded";
import { Ks, KsButton, KsGradientHeader, KsIconButton, KsPressable, useBack } from "@/config/themes";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { KsBuddy } from "../buddy/KsBuddy";
import type { KsBuddyMood } from "../buddy/Pose";
import styles from "./AiVoicePage.module.css";
import type { ConversationState } from "./Conversation";
import { useConversation } from "./useConversation";

/**
 * Also serves as the label of the figure, which is why the visible caption is hidden from screen
 * readers: they would read it twice.
 */
const captionOf = ({ phase }: ConversationState) =>
  ({ listening: S.aivListening, thinking: S.aivThinking, speaking: S.aivSpeaking, paused: S.aivTapToTalk })[
    phase
  ];

/**
 * The order counts: happy wins over any phase, while sad shows only when paused, so it never hides
 * that the figure is listening, thinking or speaking.
 */
const moodOf = ({ phase, happy, sad }: ConversationState): KsBuddyMood =>
  happy ? "happy" : phase !== "paused" ? phase : sad ? "sad" : "idle";

/**
 * Sets the raw tint as a custom property for the stylesheet, and the ink made from it as the text
 * colour. The cast is needed because CSSProperties doesn't know custom properties.
 */
const tinted = (tint: string) => ({ "--tint": tint, color: Ks.ink(tint) }) as CSSProperties;

export function AiVoicePage() {
  const { conversation, state, device, chooseVoice, chooseDevice } = useConversation();
  // May be undefined, and then the end button leads to "/more" instead.
  const back = useBack();
  const { phase, content, actions } = state;
  const { accent, warning, success, danger } = Ks.palette;
  // Without a device, the icon and the tint turn into a warning, and the label asks to choose one.
  const DeviceIcon = device ? BoardIcon : WarningIcon;

  // An empty content sets data-hint, and its place is filled by a prompt while listening, or by
  // nothing in other phases. With content, undefined removes the attribute altogether, whereas
  // false would be written out as "false".
  return (
    <div className={styles.page}>
      <KsGradientHeader
        title={S.aivTitle}
        subtitle={S.aivSubtitle}
        showBack
        trailing={
          <KsIconButton icon={TranslateIcon} label={S.aivLanguage} onClick={() => void chooseVoice()} />
        }
      />
      <main className={styles.main}>
        <div className={styles.stage}>
          <p className={styles.caption} aria-hidden>
            {captionOf(state)}
          </p>
          <KsBuddy
            mood={moodOf(state)}
            levels={conversation.levels}
            label={captionOf(state)}
            onPoke={() => conversation.poke()}
          />
          <KsPressable
            className={styles.device}
            scale={0.97}
            style={tinted(device ? accent : warning)}
            onTap={() => void chooseDevice()}
          >
            <DeviceIcon aria-hidden />
            <span>{device?.name ?? S.aivChooseDevice}</span>
            <ExpandIcon />
          </KsPressable>
          {/* Screen readers announce it only while the microphone is closed and nothing is spoken. */}
          <p
            className={styles.content}
            data-hint={!content || undefined}
            aria-live={phase === "paused" ? "polite" : "off"}
          >
            {content || (phase === "listening" && S.aivSaySomething)}
          </p>
          <div className={styles.actions}>
            {actions.map(({ label, ok }, place) => (
              // oxlint-disable-next-line react/no-array-index-key -- the same may be done twice
              <span key={place} style={tinted(ok ? success : danger)}>
                {ok ? "✓" : "✗"} {label}
              </span>
            ))}
          </div>
        </div>
        <KsButton look="outlined" icon={StopIcon} onClick={back ?? (() => navigateTo("/more"))}>
          {S.aivEnd}
        </KsButton>
      </main>
    </div>
  );
}
