export { banana } from './banana';
export { baoCai } from './baoCai';
export { gtg } from './gtg';
export { hg } from './hg';
export { pandas } from './pandas';
export { xiaonangua } from './xiaonangua';
export { xrq } from './xrq';
export { yingtao } from './yingtao';
