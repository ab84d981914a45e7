/*
 * Draws one card with the raw socket settings for TCP and UDP, each with a server and a client
 * part. Both halves come from Sockets, which builds the setting names from the kind, so the two
 * protocols must have keys of the same pattern.
 */
import NetworkIcon from "~icons/material-symbols/lan-outline-rounded";
import { S } from "@/generated/S";
import { ConfigCard, ConfigDivider } from "../fields/ConfigCard";
import { CfgAddress, CfgPort, CfgSwitch } from "../fields/fields";
import type { Settings } from "../fields/Settings";
import { cfgOn } from "../frame/values";

export const RawSocketsCard = ({ of }: { of: Settings }) => (
  <ConfigCard title={S.dprRaw} icon={NetworkIcon}>
    <Sockets of={of} kind="tcp" server={S.dprTcpServer} port={S.dprTcpServerPort} client={S.dprTcpClient} />
    <ConfigDivider />
    <Sockets of={of} kind="udp" server={S.dprUdpServer} port={S.dprUdpServerPort} client={S.dprUdpClient} />
  </ConfigCard>
);

interface Props extends Record<"server" | "port" | "client", string> {
  of: Settings;
  kind: "tcp" | "udp";
}

/**
 * With kind "tcp" the names become tcp_server_enable, tcp_server_port and so on. Server and client
 * have separate switches, so both can be on at once, and a port or address is drawn only while its
 * own switch is on.
 */
const Sockets = ({ of, kind, server, port, client }: Props) => (
  <>
    <CfgSwitch of={of} name={`${kind}_server_enable`} label={server} />
    {cfgOn(of.values[`${kind}_server_enable`]) && (
      <CfgPort of={of} name={`${kind}_server_port`} label={port} />
    )}
    <CfgSwitch of={of} name={`${kind}_client_enable`} label={client} />
    {cfgOn(of.values[`${kind}_client_enable`]) && (
      <>
        <CfgAddress of={of} name={`${kind}_client_remote_address`} label={S.dcRemoteAddress} />
        <CfgPort of={of} name={`${kind}_client_remote_port`} label={S.dcRemotePort} />
      </>
    )}
  </>
);
