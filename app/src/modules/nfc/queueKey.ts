/*
 * Storage key of the tag actions that wait for a retry.
 */
import type { CopyKey } from "@/utils/services/account/storedKeys";

export const queueKey: CopyKey = "kestrin_nfc_queue";
