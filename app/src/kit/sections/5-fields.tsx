/*
 * Shows the form fields in different conditions: required, failing, disabled, multiline, half
 * ticked. `Fields` keeps the state, and most editable fields have a value of their own there,
 * while the two sliders share one. Fields with a constant value only display a condition and keep
 * no input.
 */
import { useState } from "react";
import MailIcon from "~icons/material-symbols/mail-outline-rounded";
import {
  KsCheckbox,
  KsCodeField,
  KsRadio,
  KsSearchField,
  KsSelect,
  KsSlider,
  KsTextField,
} from "@/config/themes";

export const title = "Fields";

/**
 * The position of a label becomes the value of its option, so "Kitchen" is 1 and "Living room" is
 * 0. Code that asks whether a room is chosen must compare with undefined, because 0 is a real
 * choice.
 */
const rooms = ["Living room", "Kitchen", "Pump house", "Greenhouse", "Roof"].map((label, value) => ({
  label,
  value,
}));

export default function Fields() {
  const [name, setName] = useState("Borewell pump");
  const [password, setPassword] = useState("correct horse");
  const [note, setNote] = useState("");
  // Undefined until a room is chosen, so that the select starts with its placeholder.
  const [room, setRoom] = useState<number>();
  const [alarms, setAlarms] = useState(true);
  const [unit, setUnit] = useState("c");
  // Both sliders read and write this number, so moving one moves the other. Only the first formats
  // it, 64 as "64%".
  const [level, setLevel] = useState(64);
  const [code, setCode] = useState("491");
  return (
    <>
      <KsSearchField onSearch={() => undefined} />
      <KsTextField label="Name" required value={name} onChange={setName} helper="Shown on every tile" />
      <KsTextField
        label="E-mail"
        inputMode="email"
        autoComplete="email"
        placeholder="name@example.com"
        prefix={<MailIcon />}
        value=""
        error="E-mail is required."
      />
      <KsTextField
        label="Password"
        type="password"
        autoComplete="current-password"
        value={password}
        onChange={setPassword}
      />
      <KsTextField label="Serial number" value="KS-20418" disabled />
      <KsTextField label="Note" multiline counter maxLength={200} value={note} onChange={setNote} />
      <KsSelect label="Room" placeholder="Choose a room" options={rooms} value={room} onChange={setRoom} />
      <KsCodeField label="Code from your app" value={code} onChange={setCode} />
      <KsSlider label="Brightness" value={level} format={(value) => `${value}%`} onChange={setLevel} />
      <KsSlider label="Warm to cool" track="#ffb35c, #f7ecd9, #a9cbff" value={level} onChange={setLevel} />
      <div>
        <KsCheckbox
          label="Send alarms to this phone"
          helper="Also while the app is closed"
          checked={alarms}
          onChange={setAlarms}
        />
        <KsCheckbox label="All devices" checked="mixed" onChange={() => undefined} />
      </div>
      <KsRadio
        label="Temperature"
        value={unit}
        onChange={setUnit}
        options={[
          { value: "c", label: "Celsius" },
          { value: "f", label: "Fahrenheit" },
        ]}
      />
    </>
  );
}
