/*
 * Draws the cards for the RS485 and RS232 ports. Both end in SerialLine, which holds the line
 * settings they have in common, and RS485 adds a protocol and a local address before it.
 */
import CableIcon from "~icons/material-symbols/cable-rounded";
import PlugIcon from "~icons/material-symbols/usb-rounded";
import { Ks } from "@/config/themes";
import { S } from "@/generated/S";
import { baudRates } from "../fields/baudRates";
import { CfgNumber, CfgSelect } from "../fields/fields";
import type { Settings } from "../fields/Settings";
import { ProtocolCard } from "./ProtocolCard";

export const Rs485Card = ({ of }: { of: Settings }) => (
  <ProtocolCard
    of={of}
    name="rs485_enable"
    label={S.dprRs485Enable}
    title={S.dprRs485}
    icon={CableIcon}
    color={Ks.palette.warning}
  >
    <CfgSelect of={of} name="rs485_protocol" label={S.dcProtocol} options={["MODBUS-RTU", "MODBUS-HA"]} />
    <CfgNumber of={of} name="rs485_local_addr" min={0} label={S.dprLocalAddress} otherwise={0} />
    <SerialLine of={of} port="rs485" />
  </ProtocolCard>
);

export const Rs232Card = ({ of }: { of: Settings }) => (
  <ProtocolCard
    of={of}
    name="rs232_enable"
    label={S.dprRs232Enable}
    title={S.dprRs232}
    icon={PlugIcon}
    color={Ks.palette.warning}
  >
    <SerialLine of={of} port="rs232" />
  </ProtocolCard>
);

// The codes are those of the controller's UART driver, gaps and all.
const dataBits = ["5 bit", "6 bit", "7 bit", "8 bit"];
/**
 * Positions 0, 1 and 2 become the values 1, 2 and 3, so "1.5 bit" is stored as 2. The `otherwise`
 * of 1 further down is such a value and means "1 bit".
 */
const stopBits = ["1 bit", "1.5 bit", "2 bit"].map((label, at) => ({ value: at + 1, label }));
/**
 * A function, so that the labels are read from S at each render and not once when the module
 * loads. The value 1 is not offered, so the values can't be taken from the positions.
 */
const parities = () => [
  { value: 0, label: S.ctNone },
  { value: 2, label: S.dcParityEven },
  { value: 3, label: S.dcParityOdd },
];

/**
 * The port is the prefix of the keys: "rs485" gives rs485_baud, rs485_databit, rs485_stopbit and
 * rs485_parity.
 */
const SerialLine = ({ of, port }: { of: Settings; port: "rs485" | "rs232" }) => (
  <>
    <CfgSelect of={of} name={`${port}_baud`} label={S.dcBaud} options={baudRates} otherwise={9600} />
    <CfgSelect of={of} name={`${port}_databit`} label={S.dcDataBits} options={dataBits} otherwise={3} />
    <CfgSelect of={of} name={`${port}_stopbit`} label={S.dcStopBits} options={stopBits} otherwise={1} />
    <CfgSelect of={of} name={`${port}_parity`} label={S.dcParity} options={parities()} />
  </>
);
