export const queueKey = "kestrin_nfc_queue";
