/*
 * Gives a view the alarms of one query, the counts above them and a way to act on an alarm. Pages
 * come through `loadListPage`, and `takeStep` writes its result into the cached lists that those
 * pages live in. `listCopy` has one fixed name, so just the query with the default address uses
 * it.
 */
import { useQueryClient } from "@tanstack/react-query";
import { useState } from "react";
import { useAction } from "@/core/data/useAction";
import { usePages } from "@/core/data/usePages";
import { S } from "@/generated/S";
import { AlarmApi, alarmKeys } from "../AlarmApi";
import { defaultQuery, listAddress, type AlarmQuery } from "../AlarmQuery";
import type { AlarmStep } from "../alarmSteps";
import { alarmWhy } from "../alarmWording";
import { listCopy, loadListPage, showInLists } from "./listPages";

export const useAlarms = (query: AlarmQuery) => {
  const queries = useQueryClient();
  const alarms = usePages({
    key: alarmKeys.list(query),
    first: 0,
    load: (page: number, { backend }) => loadListPage(backend, query, page),
    copy: listAddress(query) === listAddress(defaultQuery) ? listCopy : undefined,
  });

  // The last counts stay while another view loads: chips that lost theirs would shift under the thumb.
  const newest = alarms.firstPage;
  const [head, setHead] = useState(newest);
  // Setting state while rendering makes React render again at once; the comparison ends that after
  // one extra pass.
  if (newest && newest !== head) setHead(newest);

  const takeStep = useAction({
    async run({ id, step }: { id: string; step: AlarmStep }, { backend }) {
      // The row that the step returns goes into the cached lists first, and the reload follows.
      showInLists(queries, await AlarmApi[step](backend, id));
    },
    failed: (error, { step }) => alarmWhy(error, step === "ack" ? S.alNotAcked : S.alNotCleared),
    reloads: [alarmKeys.all],
  });

  return { alarms, summary: head?.summary, loadedAt: head?.loadedAt, takeStep };
};
