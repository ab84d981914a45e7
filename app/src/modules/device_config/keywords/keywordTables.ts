import { S } from "@/generated/S";

/** `value` is the device's section; `right` is the permission that opens it. */
export const keywordTables = () => [
  {
    value: "sms_control",
    right: "sms_control",
    label: S.dstSmsControl,
    hint: S.dstSmsControlHint,
    example: "keyword",
  },
  {
    value: "sms_notify",
    right: "sms_notify",
    label: S.dstSmsNotify,
    hint: S.dstSmsNotifyHint,
    example: "keyword",
  },
  { value: "call_control", right: "call", label: S.dstCallDtmf, hint: S.dstCallHint, example: "e.g. 11" },
];
