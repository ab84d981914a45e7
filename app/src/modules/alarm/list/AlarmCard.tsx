/*
 * Draws one alarm of the list as a card that can be tapped, swiped or handled with buttons.
 * `openSteps` decides from the alarm and the user's rights which steps are possible, and both the
 * swipes and the buttons follow that one result. The card changes nothing itself: taps and steps
 * go up through `onOpen` and `onStep`, and the parent reports progress back through `busy`.
 */
import { KsButton, KsCard, KsLine, KsParts, KsSpinner, KsStatusPill } from "@/config/themes";
import { useCanFeature } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { agoText } from "@/utils/format";
import { memo } from "@/utils/locale/memo";
import { useNow } from "@/utils/useNow";
import { useButtonPlaces } from "@/widgets/useButtonPlaces";
import { Swipeable } from "@/widgets/swipe/Swipeable";
import { shelved, type AlarmRow } from "../AlarmRow";
import { alarmSteps, allSteps, openSteps, type AlarmStep } from "../alarmSteps";
import { severityColor, severityLabel } from "../alarmWording";
import { SeverityIcon } from "../SeverityIcon";
import styles from "./AlarmCard.module.css";
import { AlarmStateLine } from "./AlarmStateLine";

interface Props {
  alarm: AlarmRow;
  /** Its detail stands beside the list. */
  selected: boolean;
  /** A step is under way. */
  busy: boolean;
  /**
   * Both callbacks take the alarm as an argument, so one function can serve all cards. Keep them
   * the same from render to render, as the page does with `useSteady`; a new function each time
   * would defeat the memo.
   */
  onOpen: (alarm: AlarmRow) => void;
  onStep: (alarm: AlarmRow, step: AlarmStep) => void;
}

/** Memoised: a refresh renders only the cards whose alarm has changed. */
export const AlarmCard = memo(({ alarm, selected, busy, onOpen, onStep }: Props) => {
  // The age, the shelving and the state line share this one moment, so they can't contradict each
  // other within a render.
  const now = useNow();
  const steps = openSteps(alarm, useCanFeature());
  // The places are worked out over `allSteps`, not just the open ones, so a place may belong to a
  // step that is no longer open. Such a button is rendered with `gone`.
  const places = useButtonPlaces(allSteps, (step) => steps.includes(step));
  // A missing device or site name drops out together with its separator.
  const where = [alarm.deviceName, alarm.siteName].filter(Boolean).join(" · ");

  // Returns undefined, and so offers no swipe on that side, while a step is under way or when the
  // step isn't open to this user. "ack" belongs to the start and "clear" to the end.
  const underSwipe = (step: AlarmStep) => {
    if (busy || !steps.includes(step)) return undefined;
    // `label` is a function, called at render so that the text is looked up then and not when the
    // module loads.
    const { label, icon, fill } = alarmSteps[step];
    return { label: label(), icon, color: fill, onTap: () => onStep(alarm, step) };
  };

  return (
    <article
      className={styles.alarm}
      aria-label={alarm.type}
      aria-current={selected || undefined}
      data-shelved={shelved(alarm, now) && ""}
    >
      <Swipeable start={underSwipe("ack")} end={underSwipe("clear")}>
        <KsCard
          className={styles.card}
          padding={14}
          label={`${alarm.type}, ${where}`}
          onTap={() => onOpen(alarm)}
          withControls
        >
          <div className={styles.head}>
            <SeverityIcon severity={alarm.severity} />
            <div className={styles.what}>
              <p className={styles.type}>
                <bdi>{alarm.type}</bdi>
              </p>
              <p className={styles.where}>
                <bdi>
                  <KsParts text={where} />
                </bdi>
              </p>
            </div>
            <div className={styles.weight}>
              <KsStatusPill label={severityLabel(alarm.severity)} color={severityColor(alarm.severity)} />
              <bdi>{agoText(alarm.startTs, now)}</bdi>
            </div>
          </div>
          <KsLine gap="10px 8px" wrap justify="end" className={styles.foot}>
            <AlarmStateLine alarm={alarm} now={now} />
            {places.length > 0 && (
              <div className={styles.steps} aria-busy={busy}>
                {places.map((step) => {
                  // The buttons take `color`, whereas the swipe above takes `fill` from the same
                  // entry.
                  const { label, icon, color } = alarmSteps[step];
                  return (
                    <KsButton
                      key={step}
                      look="tinted"
                      color={color}
                      icon={icon}
                      gone={!steps.includes(step)}
                      onClick={() => onStep(alarm, step)}
                    >
                      {label()}
                    </KsButton>
                  );
                })}
                {busy && (
                  <span className={styles.spinner}>
                    <KsSpinner size={20} label={S.ksLoading} />
                  </span>
                )}
              </div>
            )}
          </KsLine>
        </KsCard>
      </Swipeable>
    </article>
  );
});
