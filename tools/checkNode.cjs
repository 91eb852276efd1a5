// Ends `npm start` when Node.js is too old for the other tools. So this file must do without anything new.
const { engines } = require('../package.json');

const { node } = process.versions;
const [major, minor] = node.split('.').map(Number);
const fits = engines.node.split('||').some((range) => {
  const [, kind, from, least] = /(\^|>=)(\d+)\.?(\d*)/.exec(range);
  return major === Number(from) ? minor >= Number(least) : kind === '>=' && major > Number(from);
});
if (!fits) {
  console.error(`Sorvane needs Node.js ${engines.node}, and this is ${node}.`);
  process.exit(1);
}
