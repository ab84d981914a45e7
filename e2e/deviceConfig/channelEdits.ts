import { rows, type Edits } from "./Edit";

export const channelEdits: Edits = {
  outputs: {
    card: "Output 1",
    field: "Name",
    type: "Belt",
    sent: { section: "output", data: rows(8, { id: 1, name: "Belt", type: 0, delay_time: 0 }) },
  },
};
