import { execSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

/** Installs the packages when one is missing or has another version than the lock file says. */
export function installPackages() {
  process.chdir(fileURLToPath(new URL('..', import.meta.url)));
  const { '': _project, ...packages } = readJson('package-lock.json').packages;
  if (Object.entries(packages).every(isInstalled)) return;
  console.log('Installing packages …');
  execSync('npm ci', { stdio: ['ignore', 'ignore', 'inherit'] });
}

function isInstalled([folder, { version, optional }]) {
  const file = `${folder}/package.json`;
  // Optional packages may be missing: most are for other machines.
  return optional || (existsSync(file) && readJson(file).version === version);
}

function readJson(file) {
  return JSON.parse(readFileSync(file, 'utf8'));
}
