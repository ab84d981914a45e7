/*
 * Checks UnreadCount with answers that arrive out of order and with one that arrives after clear.
 */
import { expect, test, vi } from "vitest";
import { UnreadCount } from "./UnreadCount";

test("on a slow line each count shows as it comes, but none after a newer one or a sign-out", async () => {
  const answers: ((count: number) => void)[] = [];
  const service = { getUnreadNotificationsCount: () => new Promise((answer) => answers.push(answer)) };
  const storage = { setItem: async () => undefined };
  const showBadge = vi.fn<(count: number) => Promise<void>>(async () => undefined);
  const unread = new UnreadCount({
    client: { getNotificationService: () => service },
    storage,
    showBadge,
  } as never);
  const asked = Array.from({ length: 4 }, () => unread.update());
  // The answers 8, 6 and 7 belong to questions 1, 3 and 2, so 7 is dropped because question 3
  // already shows.
  for (const question of [0, 2, 1]) {
    answers[question]!(8 - question);
    await asked[question];
  }
  expect(showBadge.mock.calls).toEqual([[8], [6]]);
  await unread.clear();
  // clear has taken number 5, so this answer to question 4 is too old.
  answers[3]!(5);
  await asked[3];
  expect(unread.store.getState().count).toBe(0);
});
