/*
 * Keeps the chosen kinds, loads the matching history page by page, and adds or removes notes. The
 * kinds are part of the key, so another choice loads its own pages. Removing a note names the key
 * without kinds for its reload, as the note sheet does after saving.
 */
import { ksConfirmLoss, showSnack } from "@/config/themes";
import type { Services } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { usePages } from "@/core/data/usePages";
import { useVisitState } from "@/core/navigation/useVisitState";
import { feedItemId, type FeedItem } from "@/modules/activity/FeedItem";
import { S } from "@/generated/S";
import { deviceKey } from "../deviceQueries";
import { DeviceHistoryApi } from "./DeviceHistoryApi";
import { showNoteSheet } from "./NoteSheet";

/** What happened to a device, of the kinds that people chose, and their notes among it. */
export const useDeviceHistory = (deviceId: string) => {
  const [kinds, setKinds] = useVisitState<readonly string[]>("kinds", []);
  const everyKind = deviceKey(deviceId, "activity");

  // Sorting makes the order of taps irrelevant: note then alarm gives the same key as alarm then
  // note.
  const activity = usePages({
    key: [...everyKind, kinds.toSorted()],
    first: null as number | null,
    async load(before: number | null, { backend }: Services) {
      const page = await DeviceHistoryApi.activity(backend, deviceId, kinds, before ?? undefined);
      // A page without items looks the same as no history at all, so `isKept` carries the
      // difference along.
      return { items: page?.items ?? [], next: page?.next, isKept: page !== null };
    },
    idOf: feedItemId,
  });

  // With `["alarm"]` chosen the filter is cleared, while `["alarm", "note"]` stays as it is.
  const addNote = async () => {
    if (!(await showNoteSheet(deviceId))) return;
    showSnack(S.hsNoteAdded);
    // The filter must not hide the new note.
    setKinds((chosen) => (chosen.includes("note") ? chosen : []));
  };

  const removeNote = useAction({
    idOf: (note: FeedItem) => note.id,
    confirm: ({ text }) => ksConfirmLoss(S.hsRemoveNote, text, S.edRemove),
    atOnce: (note) => activity.showAtOnce((items) => items.filter(({ id }) => id !== note.id)),
    run: (note, { backend }) => DeviceHistoryApi.removeNote(backend, deviceId, note.id),
    failed: S.hsNoteNotRemoved,
    reloads: [everyKind],
  });

  // Until the first page is there, history counts as kept.
  return {
    activity,
    isKept: activity.firstPage?.isKept ?? true,
    kinds,
    setKinds,
    addNote,
    removeNote: removeNote.run,
  };
};
