import { zip } from "./zip";

const UNUSED = "0 ".repeat(12);

/** Two sounds, told apart by the first of the 13 features, which is loudness. */
const ACOUSTICS = `<TransitionModel> <Topology> <TopologyEntry> <ForPhones> 1 2 </ForPhones>
<State> 0 <PdfClass> 0 <Transition> 0 0.5 <Transition> 1 0.5 </State> <State> 1 </State> </TopologyEntry> </Topology>
<Triples> 2 1 0 0 2 0 1 </Triples> <LogProbs> [ 0 -0.69 -0.69 -0.69 -0.69 ] </LogProbs> </TransitionModel>
<Nnet3>${" "}
input-node name=input dim=13
component-node name=a component=a input=input
output-node name=output input=a objective=linear

<NumComponents> 1 <ComponentName> a <FixedAffineComponent> <LinearParams> [
 -0.5 ${UNUSED}
 0.5 ${UNUSED} ]
<BiasParams> [ 7 -7 ] </FixedAffineComponent> </Nnet3> <LeftContext> 0 <RightContext> 0 <Priors> [ ]
`;

const [SILENT, LOUD] = [1, 3];
const GRAPH_MARK = 2125659606;

const int32 = (value: number) => Buffer.from(Int32Array.of(value).buffer);
const int64 = (value: number) => Buffer.from(BigInt64Array.of(BigInt(value)).buffer);
const float32 = (value: number) => Buffer.from(Float32Array.of(value).buffer);
const text = (value: string) => Buffer.concat([int32(value.length), Buffer.from(value)]);
const arc = (sound: number, word: number, next: number) => [
  int32(sound),
  int32(word),
  float32(0),
  int32(next),
];

/** A chain of states: each loud moment adds the next word, until there are no more. */
function graph(words: number) {
  const states = Array.from({ length: words + 1 }, (_, at) => [
    float32(at === 0 || at === words ? 0 : Infinity),
    int64(2),
    ...(at < words ? arc(LOUD, at + 1, at + 1) : arc(LOUD, 0, at)),
    ...arc(SILENT, 0, at),
  ]);
  const head = [int32(GRAPH_MARK), text("vector"), text("standard"), int32(2), int32(0)];
  return Buffer.concat([...head, ...[3, 0, states.length, 0].map(int64), ...states.flat()]);
}

/**
 * The archive of a speech model that only distinguishes sound from silence, and recognises one fixed phrase in any
 * sound: enough to test the path from the microphone to the text, but not the recognition.
 */
export const toyModel = (words: readonly string[]) =>
  zip({
    "model/": "",
    "model/am/": "",
    "model/am/final.mdl": ACOUSTICS,
    "model/conf/": "",
    "model/conf/mfcc.conf": "--sample-frequency=16000\n",
    "model/conf/model.conf": "--endpoint.silence-phones=1\n--acoustic-scale=1.0\n",
    "model/graph/": "",
    "model/graph/HCLG.fst": graph(words.length),
    "model/graph/words.txt": ["<eps>", ...words].map((word, at) => `${word} ${at}\n`).join(""),
  });
