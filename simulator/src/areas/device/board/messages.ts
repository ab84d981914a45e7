import { type Part, table } from "./part";

const keywords = (...messages: string[]) =>
  table(
    "rows",
    Array.from({ length: 8 }, (_, at) => ({ id: at + 1, message: messages[at] ?? "" })),
  );

/** The texts that a controller sends, and the keywords that it obeys in an SMS or a call. */
export const messages = (): Part => ({
  sections: {
    notify_msg: table("rows", [
      { id: 1, text: "The cold room door is open", severity: 1 },
      { id: 2, text: "Emergency stop pressed", severity: 2 },
      { id: 3, text: "The rinse cycle is done", severity: 0 },
      { id: 4, text: "", severity: 0 },
    ]),
    sms_control: keywords("BELT ON", "LIGHTS ON", "FAN ON", "PUMP ON"),
    sms_notify: keywords("DOOR OPEN", "E-STOP", "TANK LOW"),
    call_control: keywords("11", "21", "31", "41"),
  },
});
