import { S } from "@/generated/S";
import type { Notices } from "@/platform/notices";
import type { DndService } from "../dnd/DndService";

/** The button that ends the quiet time. */
export const endQuiet = "end_quiet";

const id = 16_001;

/** Some places are half an hour off, so the phone's own clock tells. */
const untilNextHour = () => {
  const next = new Date();
  next.setHours(next.getHours() + 1, 0, 1, 0);
  return next.getTime() - Date.now();
};

interface Needs {
  readonly dnd: DndService;
  readonly notices: Notices;
  /** People who allow no notifications aren't asked for this one. */
  readonly isAllowed: () => boolean;
}

/** Shows that the phone is quiet, as long as it is, with a button to end that. */
export class QuietNotice {
  readonly #needs: Needs;
  #next: ReturnType<typeof setTimeout> | undefined;

  constructor(needs: Needs) {
    this.#needs = needs;
    needs.dnd.config.subscribe(() => void this.update());
  }

  async update() {
    const { dnd, notices, isAllowed } = this.#needs;
    const { enabled, scheduled } = dnd.config.getState();
    clearTimeout(this.#next);
    // Quiet hours begin and end on the hour.
    if (enabled && scheduled) this.#next = setTimeout(() => void this.update(), untilNextHour());
    // The notification may or may not be there: a sign-out or a swipe removes it, and it stays when the phone ends the
    // app.
    const change =
      dnd.isActive && isAllowed()
        ? notices.show({
            id,
            title: S.dndQuietOn,
            text: scheduled ? S.dndOnSchedule : S.dndUntilOff,
            channel: "kestrin_quiet",
            ongoing: true,
            actions: [{ id: endQuiet, label: S.difDisable }],
          })
        : notices.cancel(id);
    await change.catch(() => undefined);
  }
}
